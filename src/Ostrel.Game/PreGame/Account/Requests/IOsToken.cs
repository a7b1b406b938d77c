/*
 * Signs the player in to Game Center in two steps, authentication and then identity generation,
 * and hands the identity to onSuccess. SignIn starts the chain, OnAuthenticate asks for the
 * identity, and OnIdentityGenerated ends it. A refusal at either step, or the optional timeout,
 * goes through HandleFail to onFail.
 */
namespace Ostrel.Game.PreGame;

/// <summary>One sign-in to the game centre, which may never answer.</summary>
public sealed class IOsToken(Action<string>? onSuccess, Action<GameError>? onFail)
{
    private const int TimeoutInMs = 120_000;

    private static readonly Logger Log = Logger.Of<IOsToken>();
    /// <summary>
    /// Shared by all instances, so a later sign-in can skip authentication while Game Center still
    /// reports the player as authenticated.
    /// </summary>
    private static bool _logged;

    private readonly GameCenter _gameCenter = GameCenter.Instance;
    /// <summary>
    /// Stays -1 unless SignIn is told to reject on timeout.
    /// </summary>
    private int _timeoutId = -1;

    public void SignIn(bool rejectOnTimeout)
    {
        if (_logged && _gameCenter.IsAuthenticated)
        {
            // Put off to the next frame, so SignIn returns before its callbacks can run, as with a
            // real authentication.
            SynchronizedTime.NextFrame(() => OnAuthenticate(true, null, 0));
            return;
        }
        if (rejectOnTimeout)
            _timeoutId = SynchronizedTime.SetTimeout(() => HandleFail("Timeout", ErrorCode.MobileLoginTimeout), TimeoutInMs);
        _gameCenter.Authenticate(silent: false, OnAuthenticate);
    }

    private void OnAuthenticate(bool success, string? message, int errorCode)
    {
        if (!success)
        {
            HandleFail("game center sign in failed: " + message, errorCode);
            return;
        }
        Log.Info("GameServicesToken.success: true player id: {0}", message);
        _logged = true;
        _gameCenter.GenerateIdentity(OnIdentityGenerated);
    }

    private void OnIdentityGenerated(bool success, string identity, int errorCode)
    {
        if (!success)
        {
            HandleFail("game center identity generation failed: " + identity, errorCode);
            return;
        }
        SynchronizedTime.ClearTimeout(_timeoutId);
        onSuccess?.Invoke(identity);
    }

    private void HandleFail(string text, int code)
    {
        Log.Info("handleFail: {0}", text);
        // Either mark in the text overrides the code: a message holding "-1009" is reported as
        // NetworkFailure, whatever errorCode came with it.
        var isOffline = text.Contains("NSURLErrorDomain", StringComparison.Ordinal) || text.Contains("-1009", StringComparison.Ordinal);
        SynchronizedTime.ClearTimeout(_timeoutId);
        onFail?.Invoke(new GameError(text, isOffline ? GameError.NetworkFailure : code));
    }
}
