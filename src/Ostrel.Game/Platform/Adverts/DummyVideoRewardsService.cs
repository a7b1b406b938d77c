/*
 * Plays pretend videos with timers instead of an ad SDK and writes each step to a log. Init starts
 * the trigger that flips availability; Play starts a timeout that leads to Complete, which counts
 * the video, ends the play and answers true.
 */
namespace Ostrel.Game.Platform;

/// <summary>A tester's videos: each takes a second and is always rewarded. They come and go, as real ones do.</summary>
public sealed class DummyVideoRewardsService : BaseVideoRewardsService
{
    private const int SecondsPerChange = 10;
    private const int LengthMs = 1000;

    private readonly VideoRewardsLog _diary = new();

    public override void Init(string? playerId, VideoRewardsModel model, AppTrackingTransparencyModel attModel)
    {
        base.Init(playerId, model, attModel);
        _diary.WatchStarted();
        GameContext.SynchronizedTime.AddTrigger(ToggleAvailability, SecondsPerChange, repeat: true);
    }

    public override void Play(VideoRewardData data, Action<bool> callback)
    {
        base.Play(data, callback);
        SynchronizedTime.SetTimeout(() => Complete(data), LengthMs);
        _diary.Play(data, true, true);
        _diary.OnOpened(data);
        _diary.OnStarted(data);
    }

    private void ToggleAvailability()
    {
        // Logged first, while Available still holds the old value.
        _diary.AvailabilityChange(Available, !Available, direct: true);
        ReportAvailability(!Available);
    }

    private void Complete(VideoRewardData data)
    {
        // The timeout is not cancelled when a play is aborted or replaced, so it has to check that
        // its play is still the one that runs.
        if (data != WatchingFor)
            return;
        Model.SetSeenFor(data.Placement);
        _diary.OnEnded(data);
        _diary.OnClosed(data);
        _diary.OnRewarded(data, "dummy id", "dummy name");
        _diary.OnCompleted(data, true);
        EndPlay()?.Invoke(true);
    }
}
