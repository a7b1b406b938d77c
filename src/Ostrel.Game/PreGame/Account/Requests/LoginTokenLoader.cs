/*
 * Logs in with the stored token as identity; Start later replaces the "no" if DataConsent has an
 * answer.
 */
namespace Ostrel.Game.PreGame;

/// <summary>A player who has signed in before.</summary>
public sealed class LoginTokenLoader(VelmoraAIRLogin login, string? loginPlatform, bool gdprDenied = false) : VelmoraURLLoader(login, loginPlatform)
{
    public void Login()
    {
        if (gdprDenied)
            UrlVariables["gdpr"] = "no";
        SendLogin("login_token", Account.Token);
    }
}
