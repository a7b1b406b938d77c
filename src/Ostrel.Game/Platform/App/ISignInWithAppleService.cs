/*
 * Lets callers ask whether Apple's sign-in exists before they start it.
 */
namespace Ostrel.Game.Platform;

public interface ISignInWithAppleService
{
    bool IsSupported();

    /// <summary>
    /// Ask IsSupported first, since EmptySignInWithAppleService never calls back.
    /// </summary>
    void LogIn(Action<SignInWithAppleResponse> callback);
}
