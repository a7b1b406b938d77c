namespace Ostrel.Game.PreGame;

/// <summary>An account with an e-mail address and a password.</summary>
public sealed class PortalIDLoader(VelmoraAIRLogin login) : VelmoraURLLoader(login, PreGame.LoginPlatform.Portal)
{
    public void Login(string username, string password) => SendLogin("email", username, password);

    /// <param name="register">The account is to be made first.</param>
    public void Connect(string username, string password, bool register) =>
        SendConnect(register ? "connect-with-registration" : "connect-with-email", username, password);
}
