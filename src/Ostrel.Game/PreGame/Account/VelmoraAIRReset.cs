/*
 * Requests a password reset, holding one loader at a time: a new request first disposes of the
 * previous one.
 */
namespace Ostrel.Game.PreGame;

/// <summary>The way back for a player who has forgotten his password.</summary>
public sealed class VelmoraAIRReset(VelmoraAIRLogin login)
{
    private ResetPasswordLoader? _resetLoader;

    public Action? OnSuccess { get; set; }

    public Action<GameError>? OnFail { get; set; }

    public void ResetPassword(string username)
    {
        Dispose();
        _resetLoader = new ResetPasswordLoader(login) { OnSuccess = OnResetSuccess, OnFail = error => OnFail?.Invoke(error) };
        _resetLoader.ResetPassword(username);
    }

    public void Dispose()
    {
        _resetLoader?.Dispose();
        _resetLoader = null;
    }

    private void OnResetSuccess(string text)
    {
        // An answer that arrives can still carry a server error, so the text is parsed before
        // success is reported.
        if (new ProcessedResponse(text).Error is { } error)
            OnFail?.Invoke(error);
        else
            OnSuccess?.Invoke();
    }
}
