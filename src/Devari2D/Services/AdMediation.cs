namespace Devari2D;

/// <summary>Rewarded videos and the offer wall. On a desktop none is ever available, and asking for one fails.</summary>
public class AdMediation
{
    public const string RewardedVideo = "rewardedvideo";
    public const string Offerwall = "offerwall";

    private const int NoAds = 509;
    private const string NoAdsText = "No ads on this platform.";

    public UISignal0 OnRewardedVideoOpened { get; } = new();

    public UISignal0 OnRewardedVideoClosed { get; } = new();

    public UISignal1<bool> OnRewardedVideoAvailabilityChanged { get; } = new();

    /// <summary>Placement, reward and amount.</summary>
    public UISignal3<string, string, int> OnRewardedVideoRewarded { get; } = new();

    public UISignal2<int, string> OnRewardedVideoShowFailed { get; } = new();

    public UISignal0 OnOfferwallOpened { get; } = new();

    public UISignal0 OnOfferwallClosed { get; } = new();

    public UISignal2<int, string> OnOfferwallShowFailed { get; } = new();

    public UISignal1<int> OnOfferwallCredited { get; } = new();

    public virtual string Version => "0";

    /// <summary>It needs no phone.</summary>
    public virtual bool RunsEverywhere => false;

    public virtual bool IsRewardedVideoAvailable => false;

    public virtual bool IsOfferwallAvailable => false;

    /// <param name="adUnits">The kinds of advert that will be asked for.</param>
    public virtual void Initialise(string? playerId, string appKey, IReadOnlyList<string> adUnits)
    {
    }

    public virtual void OnApplicationPause(bool paused)
    {
    }

    public virtual void ShowRewardedVideo(string placement) =>
        Engine.Instance.MainThread.Post(() => OnRewardedVideoShowFailed.Dispatch(NoAds, NoAdsText));

    public virtual void ShowOfferwall(string placement) =>
        Engine.Instance.MainThread.Post(() => OnOfferwallShowFailed.Dispatch(NoAds, NoAdsText));
}
