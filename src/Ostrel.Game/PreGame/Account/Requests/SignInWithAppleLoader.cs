/*
 * Logs in or links with Apple's identity token alone; credentials stay null, so Identify leaves
 * that variable out.
 */
namespace Ostrel.Game.PreGame;

public sealed class SignInWithAppleLoader(VelmoraAIRLogin login)
    : PlatformLoader(login, PreGame.LoginPlatform.SignInWithApple, "apple_id", "connect-with-apple-id")
{
    protected override void SignIn(bool connecting, Action<string?, string?> onSuccess, Action<GameError> onFail) =>
        SignInWithAppleToken.SignIn(response => onSuccess(response.IdToken, null), onFail);
}
