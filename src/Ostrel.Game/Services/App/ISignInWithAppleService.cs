/*
 * Sign-in with Apple, whose outcome comes through a callback.
 */
namespace Ostrel.Game.Services;

public interface ISignInWithAppleService
{
    bool IsSupported();

    void LogIn(Action<SignInWithAppleResponse> callback);
}
