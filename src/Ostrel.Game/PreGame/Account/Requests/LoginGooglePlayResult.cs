namespace Ostrel.Game.PreGame;

/// <summary>The game service's word for who the player is.</summary>
public sealed class LoginGooglePlayResult(string? googleIdToken, string? accessToken)
{
    public string? GoogleIdToken { get; } = googleIdToken;

    /// <summary>The code with which the server asks the service itself.</summary>
    public string? AccessToken { get; } = accessToken;
}
