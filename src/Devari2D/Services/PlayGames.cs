namespace Devari2D;

/// <summary>The phone platform's play service, which answers no player on a desktop.</summary>
public class PlayGames
{
    /// <summary>A platform that has the service puts its own here.</summary>
    public static PlayGames Instance { get; set; } = new();

    public virtual bool IsAuthenticated => false;

    public virtual string? IdToken => null;

    public virtual string? ServerAuthCode => null;

    public virtual void Authenticate(Action<bool> onComplete) => Engine.Instance.MainThread.Post(() => onComplete(false));

    public virtual void SignOut()
    {
    }
}
