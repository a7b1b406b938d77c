namespace Ostrel.Game.Platform;

public sealed class HostSignInWithAppleService : ISignInWithAppleService
{
    private static readonly Logger Log = Logger.Of<HostSignInWithAppleService>();

    public bool IsSupported() => SignInWithApple.Instance.IsSupported;

    public void LogIn(Action<SignInWithAppleResponse> callback)
    {
        // Nobody would ever answer.
        if (!IsSupported())
        {
            callback(new() { ErrorMessage = "Not supported on this platform!" });
            return;
        }
        SignInWithApple.Instance.Login(args =>
        {
            // Warnings reach the remote log, which has no business with who signs in.
            Log.Warn("HostApple onLogin: {0}", args.Error ?? "success");
            callback(new() { UserId = args.UserInfo.UserId, IdToken = args.UserInfo.IdToken, ErrorMessage = args.Error });
        });
    }
}

/// <summary>For a build without that sign-in.</summary>
public sealed class EmptySignInWithAppleService : ISignInWithAppleService
{
    public bool IsSupported() => false;

    public void LogIn(Action<SignInWithAppleResponse> callback)
    {
    }
}
