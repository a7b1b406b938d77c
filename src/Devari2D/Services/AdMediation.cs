namespace Devari2D;

/// <summary>Rewarded videos and the offer wall: none is ever available, and asking for one fails.</summary>
public sealed class AdMediation
{
    private const int NoAds = 509;
    private const string NoAdsText = "No ads on this platform.";

    public UISignal0 OnRewardedVideoOpened { get; } = new();

    public UISignal0 OnRewardedVideoClosed { get; } = new();

    public UISignal1<bool> OnRewardedVideoAvailabilityChanged { get; } = new();

    /// <summary>Placement, reward and amount.</summary>
    public UISignal3<string, string, int> OnRewardedVideoRewarded { get; } = new();

    public UISignal2<int, string> OnRewardedVideoShowFailed { get; } = new();

    public UISignal2<int, string> OnOfferwallShowFailed { get; } = new();

    public bool IsRewardedVideoAvailable => false;

    public bool IsOfferwallAvailable => false;

    public void Initialise(string playerId)
    {
    }

    public void OnApplicationPause(bool paused)
    {
    }

    public void ShowRewardedVideo(string placement) =>
        Engine.Instance.MainThread.Post(() => OnRewardedVideoShowFailed.Dispatch(NoAds, NoAdsText));

    public void ShowOfferwall(string placement) =>
        Engine.Instance.MainThread.Post(() => OnOfferwallShowFailed.Dispatch(NoAds, NoAdsText));
}
