namespace Ostrel.Game.PreGame;

/// <summary>A player who has signed in before.</summary>
public sealed class LoginTokenLoader(VelmoraAIRLogin login, string? loginPlatform) : VelmoraURLLoader(login, loginPlatform)
{
    public void Login() => SendLogin("login_token", Account.Token);
}
