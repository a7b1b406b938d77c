/*
 * Refuses the sign-in with Apple: LogIn calls back with an error message before it returns.
 */
namespace Ostrel.Game.Services;

/// <summary>A computer has no such sign-in.</summary>
public sealed class HostSignInWithAppleService : ISignInWithAppleService
{
    public bool IsSupported() => false;

    public void LogIn(Action<SignInWithAppleResponse> callback) => callback(new() { ErrorMessage = "Not supported on this platform!" });
}
