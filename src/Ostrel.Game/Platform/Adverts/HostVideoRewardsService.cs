/*
 * Plays rewarded videos through the ad SDK and answers each finished play once. Play starts it, on
 * iOS perhaps after the tracking dialog, and the SDK's events carry it on: the closed and rewarded
 * handlers meet in CompleteOnSecondEvent, which calls DispatchCompleted, while a failed show ends
 * the play directly. EndPlay resets the state that the events share and hands back the waiting
 * callback, which the caller must invoke if an answer is due. Init has to come first, since it
 * attaches the handlers.
 */
namespace Ostrel.Game.Platform;

/// <summary>The videos of a phone. A play ends when it has been closed and rewarded, in either order.</summary>
public sealed class HostVideoRewardsService(IIronSourceFacade ironSource, IAppTrackingTransparencyService attService) : BaseVideoRewardsService
{
    /// <summary>Milliseconds for which the reward may come after the video has closed.</summary>
    private const int WaitForRewardTimeout = 5000;

    private static readonly Logger Log = Logger.Of<HostVideoRewardsService>();

    private AppTrackingTransparencyModel? _attModel;
    private bool _initialized;
    private bool _rewarded;
    /// <summary>
    /// Raised by the first of the closed and rewarded events, so that the next one knows it is the
    /// second.
    /// </summary>
    private bool _dispatchCompletedOnLastEvent;
    private int _failedTimeoutId = -1;

    public override void Init(string? playerId, VideoRewardsModel model, AppTrackingTransparencyModel attModel)
    {
        base.Init(playerId, model, attModel);
        _attModel = attModel;
        // The base class has taken the new model by now, so a repeated Init still changes the
        // limits but does not attach the handlers again.
        if (_initialized || !model.IsEnabled || !ironSource.SupportsVideos)
            return;
        var sdk = ironSource.Sdk;
        sdk.OnRewardedVideoOpened.Add(OnRewardedVideoAdOpened);
        sdk.OnRewardedVideoClosed.Add(OnRewardedVideoAdClosed);
        sdk.OnRewardedVideoAvailabilityChanged.Add(OnRewardedVideoAvailabilityChanged);
        sdk.OnRewardedVideoRewarded.Add(OnRewardedVideoAdRewarded);
        sdk.OnRewardedVideoShowFailed.Add(OnRewardedVideoAdShowFailed);
        // Comes after the handlers are attached, so that events raised during the setup are heard.
        ironSource.Init(playerId);
        Log.Info("HostVideoRewardsService initialized");
        (Available, _initialized) = (ironSource.IsRewardedVideoAvailable(), true);
    }

    public override void Play(VideoRewardData data, Action<bool> callback)
    {
        // Nobody listens to the firm, so this play would never end.
        if (!_initialized)
        {
            callback(false);
            return;
        }
        // A request during a running play is ignored, and its callback is not run.
        if (WatchingFor is not null)
            return;
        // Events may have come after the last play ended. A reward that arrives after the timeout,
        // for example, leaves both flags up, and the new play would then count as rewarded as soon
        // as it closed.
        EndPlay();
        base.Play(data, callback);
        if (AppConfig.IsIos() && _attModel!.ShouldRequest)
        {
            // Switched off before the dialog, so that the question is put once and later plays go
            // straight to the video.
            _attModel.DisableShouldRequest();
            if (attService.CanRequest())
            {
                // The video waits for the dialog: OnATTDialog shows it, whatever the player
                // answers.
                new ShowAppTransparencyTrackingDialog(OnATTDialog).Execute();
                return;
            }
            new TrackAppTransparencyTrackingCommand(attService.CurrentStatusAsState()).Execute();
        }
        ironSource.ShowRewardedVideo(data.Placement);
    }

    public override void Abort(VideoRewardData data)
    {
        // Has to be compared before base.Abort, which clears WatchingFor. The callback of an
        // aborted play is dropped, not answered with false.
        if (data == WatchingFor)
            Track(VideoRewardsTrackingCommand.Close, data);
        base.Abort(data);
    }

    public override void Dispose()
    {
        var sdk = ironSource.Sdk;
        sdk.OnRewardedVideoOpened.Remove(OnRewardedVideoAdOpened);
        sdk.OnRewardedVideoClosed.Remove(OnRewardedVideoAdClosed);
        sdk.OnRewardedVideoAvailabilityChanged.Remove(OnRewardedVideoAvailabilityChanged);
        sdk.OnRewardedVideoRewarded.Remove(OnRewardedVideoAdRewarded);
        sdk.OnRewardedVideoShowFailed.Remove(OnRewardedVideoAdShowFailed);
        (Available, _initialized) = (false, false);
        base.Dispose();
    }

    protected override Action<bool>? EndPlay()
    {
        // Without this the timeout of a finished play could fire during the next one and end it
        // early.
        SynchronizedTime.ClearTimeout(_failedTimeoutId);
        (_failedTimeoutId, _rewarded, _dispatchCompletedOnLastEvent) = (-1, false, false);
        return base.EndPlay();
    }

    private void OnATTDialog(bool allowed)
    {
        Log.Debug("onATTDialog = {0}", allowed ? "true" : "false");
        // The play may have been aborted while the dialog was open; then no video is shown.
        if (WatchingFor is { } play)
            ironSource.ShowRewardedVideo(play.Placement);
    }

    private void OnRewardedVideoAdOpened()
    {
        Log.Debug("onRewardedVideoAdOpened");
        if (CurrentPlay("onRewardedVideoAdOpened") is { } play)
            Track(VideoRewardsTrackingCommand.Start, play);
    }

    private void OnRewardedVideoAdClosed()
    {
        Log.Debug("onRewardedVideoAdClosed");
        // If the reward came first, the play ends here. Otherwise it has 5000 ms to arrive: at
        // 2000 it completes the play as rewarded, and without it the timeout completes the play
        // with false.
        if (!CompleteOnSecondEvent())
            _failedTimeoutId = SynchronizedTime.SetTimeout(DispatchCompleted, WaitForRewardTimeout);
    }

    private void OnRewardedVideoAvailabilityChanged(bool canShowAd)
    {
        Log.Debug("onRewardedVideoAvailabilityChanged: {0}", canShowAd ? "true" : "false");
        ReportAvailability(canShowAd);
    }

    private void OnRewardedVideoAdRewarded(string placement, string reward, int amount)
    {
        Log.Debug("onRewardedVideoAdRewarded. Placement Placement name: {0} Reward name: {1} Reward amount: {2}", placement, reward, amount);
        _rewarded = true;
        CompleteOnSecondEvent();
    }

    private void OnRewardedVideoAdShowFailed(int code, string description)
    {
        Log.Debug("onRewardedVideoAdShowFailed code: {0} desc: {1}", code, description);
        if (CurrentPlay("onRewardedVideoAdShowFailed") is not { } play)
            return;
        Log.Warn("Failed to show video add: {0} {1}", code, description);
        Track(VideoRewardsTrackingCommand.Error, play);
        // EndPlay runs before the callback, so the callback finds the service free for another
        // play.
        EndPlay()?.Invoke(false);
    }

    private bool CompleteOnSecondEvent()
    {
        var isSecond = _dispatchCompletedOnLastEvent;
        _dispatchCompletedOnLastEvent = true;
        if (isSecond)
            DispatchCompleted();
        return isSecond;
    }

    private void DispatchCompleted()
    {
        if (CurrentPlay("dispatchCompleted") is not { } play)
            return;
        // Copied first because EndPlay lowers the flag before the argument of Invoke is read; the
        // field itself would then answer false for each play.
        var rewarded = _rewarded;
        Account(play, rewarded);
        EndPlay()?.Invoke(rewarded);
    }

    /// <summary>
    /// Returns null, with a warning that names the asker, when an event comes after its play has
    /// ended.
    /// </summary>
    private VideoRewardData? CurrentPlay(string asker)
    {
        if (WatchingFor is null)
            Log.Warn("{0}:Player already watched the ad!", asker);
        return WatchingFor;
    }
}
