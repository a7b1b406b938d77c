namespace Ostrel.Game.Platform;

/// <summary>How an attempt has ended. It is no record, so that printing it never shows the token.</summary>
public sealed class SignInWithAppleResponse
{
    /// <summary>An empty text is an error too.</summary>
    public bool Success => ErrorMessage is null;

    public string? UserId { get; init; }

    public string? IdToken { get; init; }

    public string? ErrorMessage { get; init; }
}
