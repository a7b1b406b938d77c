/*
 * Passes the id token and access token from GooglePlayToken to the base class, in that order;
 * logging in and connecting sign in alike.
 */
namespace Ostrel.Game.PreGame;

/// <summary>A player of the phone's game service.</summary>
public sealed class GooglePlayLoader(VelmoraAIRLogin login)
    : PlatformLoader(login, PreGame.LoginPlatform.MobilePlatformLogin, "google_id_token", "connect-with-google-id-token")
{
    protected override void SignIn(bool connecting, Action<string?, string?> onSuccess, Action<GameError> onFail) =>
        GooglePlayToken.SignIn(result => onSuccess(result.GoogleIdToken, result.AccessToken), onFail);
}
