/*
 * Turns the Apple service's answer into one of two callbacks: the whole response on success,
 * otherwise a GameError built from its message, so that callers need not check Success themselves.
 */
namespace Ostrel.Game.PreGame;

public static class SignInWithAppleToken
{
    private static readonly Logger Log = Logger.Of(typeof(SignInWithAppleToken));

    public static void SignIn(Action<SignInWithAppleResponse> onSuccess, Action<GameError> onFail) =>
        GameContext.SignInWithAppleService.LogIn(response =>
        {
            if (response.Success)
            {
                Log.Info("Sign in with apple success. user id> {0}", response.UserId);
                onSuccess(response);
                return;
            }
            Log.Warn("Sign in with apple failed. {0}", response.ErrorMessage);
            onFail(new GameError(response.ErrorMessage!));
        });
}
