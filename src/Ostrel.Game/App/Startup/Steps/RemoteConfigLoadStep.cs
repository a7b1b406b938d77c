/*
 * Puts an empty RemoteConfig into GameContext, then requests the server's text and fills that
 * object from it. Both outcomes of the request end in Success, so a failed request or an answer
 * that is not JSON only leaves the configuration as it was created. Cancel disposes the loader and
 * does nothing before Start.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Game.App;

/// <summary>Asks the server which pages it wants before the game. Without an answer there are none.</summary>
public sealed class RemoteConfigLoadStep() : SequenceStep("remote_config")
{
    private const int TimeoutMS = 10000;

    private static readonly Logger Log = Logger.Of<RemoteConfigLoadStep>();

    private RepeatLoader? _loader;

    public override void Start()
    {
        // This comes before the request because OnComplete fills this very object, and because
        // later readers need one even after an error.
        GameContext.SetValue(new RemoteConfig());
        // The random number keeps caches on the way from answering.
        _loader = new RepeatLoader($"{AppConfig.GetRemoteConfigURL()}?{Utils.NumberText(Random.Shared.NextDouble())}")
        {
            TimeoutMS = TimeoutMS,
            Fails = 1,
            OnSuccess = OnComplete,
            OnFail = OnError,
        };
        _loader.UrlVariables["version"] = AppConfig.ReleaseVersion;
        _loader.UrlVariables["platform"] = AppConfig.GetPlatformForVelmoraUrlLoader();
        _loader.Start();
    }

    public override void Cancel() => _loader?.Dispose();

    private void OnComplete(string text)
    {
        if (JsonView.Parse(text) is { } config)
            GameContext.RemoteConfig.Initialize(config, OuterUI.Language);
        else
            Log.Warn("The remote configuration is not JSON.");
        Success();
    }

    private void OnError(GameError error)
    {
        Log.Warn("onError, message: {0}, id: {1}, cfRay: {2}", error.Message, error.Id, error.CfRay);
        Success();
    }
}
