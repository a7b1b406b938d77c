/*
 * Turns the named events of the hosting page into availability reports, tracking and rewards. Init
 * asks the page to prepare its videos, Play asks it to show one, and OnVideoRewardEvent takes what
 * the page answers. A completion only sets _rewarded; the player's callback runs at the close
 * event, which reads that flag.
 */
namespace Ostrel.Game.Platform;

/// <summary>The videos of a web page that hosts the game, and tells of them by named events.</summary>
public sealed class WebVideoRewardsService(Action initVideoRewards, Action<string> showVideoReward) : BaseVideoRewardsService
{
    public const string Ready = "ready";
    public const string Open = "open";
    public const string Close = "close";
    public const string Completion = "completion";
    public const string NoCampaigns = "no_campaigns";
    public const string OnAdBlockDetected = "onAdBlockDetected";

    private static readonly Logger Log = Logger.Of<WebVideoRewardsService>();

    private bool _initialized;
    private bool _rewarded;

    public override bool InternalEnabled => false;

    public override void Init(string? playerId, VideoRewardsModel model, AppTrackingTransparencyModel attModel)
    {
        base.Init(playerId, model, attModel);
        // The base class is initialized on each call, but the page only once. A disabled model
        // leaves _initialized false, so a later Init can still start the page.
        if (_initialized || !model.IsEnabled)
            return;
        // Set before the call, because OnVideoRewardEvent drops events until then, including one
        // the page raises during initVideoRewards.
        _initialized = true;
        initVideoRewards();
    }

    public override void Play(VideoRewardData data, Action<bool> callback)
    {
        // Clears the last video's result, so that closing this one early does not pay out again.
        _rewarded = false;
        base.Play(data, callback);
        showVideoReward(data.Placement);
    }

    public override void OnVideoRewardEvent(string eventName)
    {
        if (!_initialized)
            return;
        switch (eventName)
        {
            case Ready or NoCampaigns or OnAdBlockDetected:
                Log.Debug("onRewardedVideoAvailabilityChanged: {0}", eventName == Ready ? "true" : "false");
                ReportAvailability(eventName == Ready);
                break;
            case Open:
                Log.Debug("onRewardedVideoAdOpened");
                if (WatchingFor is { } opened)
                    Track(VideoRewardsTrackingCommand.Start, opened);
                break;
            case Completion:
                Log.Debug("onRewardedVideoAdRewarded. ");
                // A completion counts only while a video is being watched; a repeated one changes
                // nothing.
                _rewarded |= WatchingFor is not null;
                break;
            case Close:
                Log.Debug("onRewardedVideoAdClosed");
                // Both are read before EndPlay's callback runs, since that callback may start
                // another Play, which resets _rewarded.
                var (closed, rewarded) = (WatchingFor, _rewarded);
                EndPlay()?.Invoke(rewarded);
                if (closed is not null)
                    Account(closed, rewarded);
                break;
        }
    }
}
