namespace Devari2D;

/// <summary>The phone platform's play service, which answers no player on a desktop.</summary>
public sealed class PlayGames
{
    public bool IsAuthenticated => false;

    public void Authenticate(Action<bool> onComplete) => Engine.Instance.MainThread.Post(() => onComplete(false));

    public void SignOut()
    {
    }
}
