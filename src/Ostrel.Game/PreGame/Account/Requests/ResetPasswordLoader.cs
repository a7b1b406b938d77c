namespace Ostrel.Game.PreGame;

/// <summary>Asks for a mail that lets the player choose a new password.</summary>
public sealed class ResetPasswordLoader(VelmoraAIRLogin login) : VelmoraURLLoader(login)
{
    public void ResetPassword(string email)
    {
        Url = AppConfig.GetMobileForgottenURL();
        UrlVariables["email"] = email;
        Start();
    }
}
