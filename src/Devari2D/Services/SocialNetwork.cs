namespace Devari2D;

/// <summary>A social network's login. There is none on a desktop: it never becomes initialised.</summary>
public sealed class SocialNetwork
{
    public bool IsInitialised => false;

    public string? AccessToken => null;

    public void Initialise(Action onComplete) => Engine.Instance.MainThread.Post(onComplete);

    public void LogIn(IReadOnlyList<string> permissions, Action<bool> onComplete) =>
        Engine.Instance.MainThread.Post(() => onComplete(false));

    public void LogOut()
    {
    }
}
