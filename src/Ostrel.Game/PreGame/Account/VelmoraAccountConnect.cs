/*
 * Links a platform to the open account, or settles which of two accounts stays. Each linking
 * method passes a new loader through Begin, which sets the callbacks before Connect sends
 * anything. Finish then separates server errors from data. Choose belongs after a linking attempt,
 * because it stores its token under the platform which that attempt left in _runningPlatform.
 */
namespace Ostrel.Game.PreGame;

/// <summary>Links further ways to sign in to the open account, so that the player reaches it from elsewhere too.</summary>
public sealed class VelmoraAccountConnect(VelmoraAIRLogin login)
{
    private string _runningPlatform = "";

    public Action<VelmoraConnectResult>? OnSuccess { get; set; }

    /// <summary>The player's choice between two accounts is settled.</summary>
    public Action? OnChooseSuccess { get; set; }

    public Action<GameError>? OnFail { get; set; }

    public void Facebook() => Begin(new FacebookLoader(login)).Connect();

    public void MobilePlatformConnect() => Begin(MobilePlatformLoginHandler.CreateLoader(login)).Connect();

    public void SignInWithApple()
    {
        Logger.Of<VelmoraAccountConnect>().Info("velmora account connect, signInWithApple");
        Begin(new SignInWithAppleLoader(login)).Connect();
    }

    public void Portal(string username, string password, bool register) =>
        Begin(new PortalIDLoader(login)).Connect(username, password, register);

    /// <param name="keepActual">The account that is open now stays; otherwise the other one takes its place.</param>
    public void Choose(VelmoraConnectResultAccount actual, VelmoraConnectResultAccount connected, bool keepActual)
    {
        var loader = new ChooseAccountLoader(login) { OnFail = Fail };
        loader.OnSuccess = text => Finish(text, _ =>
        {
            // Token and platform are read when the answer arrives, not when Choose is called.
            login.SetLoginToken(loader.Token, _runningPlatform);
            login.ClearDeviceProgress();
            OnChooseSuccess?.Invoke();
        });
        loader.Choose(actual, connected, keepActual);
    }

    private T Begin<T>(T loader)
        where T : VelmoraURLLoader
    {
        // The local copy ties the answer to its own platform even if another attempt starts
        // meanwhile; the field serves Choose.
        var platform = _runningPlatform = loader.LoginPlatform!;
        loader.OnFail = Fail;
        loader.OnSuccess = text => Finish(text, data =>
        {
            var result = new VelmoraConnectResult(data, platform);
            // Only "ok" with an account replaces the stored token. A result such as "conflict"
            // leaves it alone but still reaches OnSuccess, so listeners must check the status.
            if (result is { IsOK: true, ActualResult: { } account })
            {
                login.ClearDeviceProgress();
                login.SetLoginToken(account.LoginToken, platform);
            }
            OnSuccess?.Invoke(result);
        });
        return loader;
    }

    private void Finish(string text, Action<JsonView> succeed)
    {
        var response = new ProcessedResponse(text);
        if (response.Error is { } error)
            Fail(error);
        else
            succeed(response.Data);
    }

    private void Fail(GameError error) => OnFail?.Invoke(error);
}
