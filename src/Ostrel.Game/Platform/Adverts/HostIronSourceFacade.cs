/*
 * Wraps the ad SDK for the video and the offerwall service. When both share one facade, the first
 * Init that gets through sets up the SDK for both, and later ones return at once. The methods that
 * show or look for an ad go straight to the SDK without asking whether Init has run, so callers
 * keep track of that.
 */
namespace Ostrel.Game.Platform;

public sealed class HostIronSourceFacade(AdMediation sdk) : IIronSourceFacade
{
    private static readonly Logger Log = Logger.Of<HostIronSourceFacade>();

    private bool _initialized;

    public AdMediation Sdk => sdk;

    public bool SupportsVideos => SupportsOfferwall || AppConfig.IsIos();

    public bool SupportsOfferwall => sdk.RunsEverywhere || AppConfig.IsAndroid();

    public void Init(string? playerId)
    {
        if (_initialized || !SupportsVideos)
            return;
        // On iOS only videos are set up; elsewhere the Android key is used and the offerwall comes
        // with them.
        if (AppConfig.IsIos())
            sdk.Initialise(playerId, IronSourceAppKey.Ios, [AdMediation.RewardedVideo]);
        else
            sdk.Initialise(playerId, IronSourceAppKey.Android, [AdMediation.RewardedVideo, AdMediation.Offerwall]);
        Log.Debug("SDK Version {0}, player id {1}", sdk.Version, playerId);
        _initialized = true;
    }

    public void OnApplicationPause(bool paused)
    {
        if (_initialized)
            sdk.OnApplicationPause(paused);
    }

    public bool IsRewardedVideoAvailable() => sdk.IsRewardedVideoAvailable;

    public void ShowRewardedVideo(string placement) => sdk.ShowRewardedVideo(placement);

    public bool IsOfferwallAvailable() => sdk.IsOfferwallAvailable;

    public void ShowOfferwall(string placement) => sdk.ShowOfferwall(placement);

    /// <summary>
    /// Only the flag falls and the SDK is not told, so the next Init sets it up again.
    /// </summary>
    public void Dispose() => _initialized = false;
}

/// <summary>The game's keys with that firm. A build for a phone sets them; they are never logged.</summary>
public static class IronSourceAppKey
{
    public static string Android { get; set; } = "";

    public static string Ios { get; set; } = "";
}
