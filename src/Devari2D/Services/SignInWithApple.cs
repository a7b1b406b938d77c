namespace Devari2D;

public enum UserCredentialState
{
    Revoked,
    Authorized,
    NotFound,
}

public enum UserDetectionStatus
{
    LikelyReal,
    Unknown,
    Unsupported,
}

/// <summary>The sign-in of another platform. A desktop has nobody who would answer.</summary>
public class SignInWithApple
{
    private Action<CallbackArgs>? _loginCompletedCallback;

    /// <summary>A platform that has the service puts its own here.</summary>
    public static SignInWithApple Instance { get; set; } = new();

    public virtual bool IsSupported => false;

    public void Login(Action<CallbackArgs> callback)
    {
        if (_loginCompletedCallback is not null)
            throw new InvalidOperationException("Login called while another login is in progress");
        _loginCompletedCallback = callback;
        BeginLogin();
    }

    protected virtual void BeginLogin()
    {
    }

    /// <summary>The platform's answer, from any thread.</summary>
    protected void CompleteLogin(CallbackArgs args) => Engine.Instance.MainThread.Post(() =>
    {
        var waiting = _loginCompletedCallback;
        _loginCompletedCallback = null;
        waiting?.Invoke(args);
    });

    public sealed class CallbackArgs
    {
        public UserCredentialState CredentialState { get; init; }

        public UserInfo UserInfo { get; init; } = new();

        public string? Error { get; init; }
    }

    /// <summary>It is no record, so that printing it never shows the token.</summary>
    public sealed class UserInfo
    {
        public string? UserId { get; init; }

        public string? Email { get; init; }

        public string? DisplayName { get; init; }

        public string? IdToken { get; init; }

        public string? Error { get; init; }

        public UserDetectionStatus UserDetectionStatus { get; init; }
    }
}
