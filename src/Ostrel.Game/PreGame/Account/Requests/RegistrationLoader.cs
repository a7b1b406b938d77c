namespace Ostrel.Game.PreGame;

/// <summary>Makes an account with an e-mail address and a password, and signs in with it.</summary>
public sealed class RegistrationLoader(VelmoraAIRLogin login) : VelmoraURLLoader(login, PreGame.LoginPlatform.Portal)
{
    public void Login(string username, string password) => SendLogin("registration", username, password);
}
