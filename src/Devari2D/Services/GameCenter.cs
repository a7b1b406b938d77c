namespace Devari2D;

/// <summary>The game centre of another platform: every request fails at once.</summary>
public sealed class GameCenter
{
    private const string NotSupported = "Not supported on this platform!";
    private const int NotSupportedCode = -1000;

    public bool IsAuthenticated => false;

    public void Authenticate(bool silent, Action<bool, string, int>? onComplete) =>
        onComplete?.Invoke(false, NotSupported, NotSupportedCode);

    public void GenerateIdentity(Action<bool, string, int>? onComplete) =>
        onComplete?.Invoke(false, NotSupported, NotSupportedCode);
}
