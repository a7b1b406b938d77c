namespace Devari2D;

/// <summary>The game centre of another platform: every request fails at once.</summary>
public class GameCenter
{
    private const string NotSupported = "Not supported on this platform!";
    private const int NotSupportedCode = -1000;

    /// <summary>A platform that has the service puts its own here.</summary>
    public static GameCenter Instance { get; set; } = new();

    public virtual bool IsAuthenticated => false;

    public virtual void Authenticate(bool silent, Action<bool, string, int>? onComplete) =>
        onComplete?.Invoke(false, NotSupported, NotSupportedCode);

    public virtual void GenerateIdentity(Action<bool, string, int>? onComplete) =>
        onComplete?.Invoke(false, NotSupported, NotSupportedCode);
}
