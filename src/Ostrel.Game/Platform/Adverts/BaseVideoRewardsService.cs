namespace Ostrel.Game.Platform;

/// <summary>What all kinds of video service have in common: the player's limits, what he has watched, and the one play that runs.</summary>
public abstract class BaseVideoRewardsService : IVideoRewardsService
{
    private readonly HashSet<string> _watched = [];
    private Action<bool>? _onComplete;

    public UISignal0 OnAvailabilityChanged { get; } = new();

    public virtual bool InternalEnabled => true;

    public bool IsPlaying => WatchingFor is not null;

    protected VideoRewardsModel Model { get; private set; } = new();

    protected VideoRewardData? WatchingFor { get; private set; }

    /// <summary>There is a video to be had.</summary>
    protected bool Available { get; set; }

    public virtual void Init(string? playerId, VideoRewardsModel model, AppTrackingTransparencyModel attModel) => Model = model;

    public bool IsEnabled() => Model.IsEnabled;

    public bool IsAvailable(string placement) => Available && Model.IsAvailable(placement);

    public bool IsWatched(VideoRewardData data) => _watched.Contains(data.Hash);

    public void MarkWatched(VideoRewardData data) => _watched.Add(data.Hash);

    public double GetRewardMultiplierFor(string placement) => Model.GetRewardMultiplierFor(placement);

    public virtual void Play(VideoRewardData data, Action<bool> callback) => (WatchingFor, _onComplete) = (data, callback);

    public virtual void Abort(VideoRewardData data)
    {
        if (data == WatchingFor)
            EndPlay();
    }

    public virtual void OnVideoRewardEvent(string eventName)
    {
    }

    public virtual void Dispose() => EndPlay();

    protected static void Track(string action, VideoRewardData data) => new VideoRewardsTrackingCommand(action, data).Execute();

    protected void ReportAvailability(bool available)
    {
        Available = available;
        OnAvailabilityChanged.Dispatch();
    }

    /// <summary>Counts a video that was watched to its end against the limits, and reports either way.</summary>
    protected void Account(VideoRewardData data, bool rewarded)
    {
        if (rewarded)
            Model.SetSeenFor(data.Placement);
        Track(rewarded ? VideoRewardsTrackingCommand.Finish : VideoRewardsTrackingCommand.Close, data);
    }

    /// <summary>Makes room for the next play, and answers who waited for this one.</summary>
    protected virtual Action<bool>? EndPlay()
    {
        var waiting = _onComplete;
        (WatchingFor, _onComplete) = (null, null);
        return waiting;
    }
}
