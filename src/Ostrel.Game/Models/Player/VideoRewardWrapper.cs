/*
 * Binds one placement to the video service until its owner disposes it. The constructor subscribes
 * to availability changes, Play hands the service a new VideoRewardData with a callback, and the
 * callback marks a successful video as watched and dispatches Complete. The data of the latest
 * video decides IsWatched, and through it IsAvailable.
 */
namespace Ostrel.Game.Models;

/// <summary>Offers one video at one place of the game, plays it, and tells its owner whether it was watched to the end.</summary>
public sealed class VideoRewardWrapper : IDisposable
{
    private static readonly Logger Log = Logger.Of<VideoRewardWrapper>();
    private static int _id;

    private readonly int _myId = ++_id;
    private readonly string _placement;
    private readonly bool _resetOnComplete;
    private IVideoRewardsService? _service = GameContext.VideoService;
    private VideoRewardData? _videoRewardData;

    /// <param name="resetOnComplete">Offers the next video as soon as one has ended.</param>
    public VideoRewardWrapper(string placement, bool resetOnComplete = false)
    {
        (_placement, _resetOnComplete) = (placement, resetOnComplete);
        // If the service is disabled at construction, nothing is subscribed and the multiplier
        // stays 1, even when the service is enabled later.
        if (_service.IsEnabled())
        {
            _service.OnAvailabilityChanged.Add(UpdateAvailability);
            Multiplier = _service.GetRewardMultiplierFor(placement);
        }
        Log.Info("new: myId {0} placement {1}", _myId, placement);
    }

    /// <summary>What a watched video makes of the reward.</summary>
    public double Multiplier { get; } = 1;

    /// <summary>True when the video was watched to its reward.</summary>
    public UISignal1<bool> Complete { get; } = new();

    public UISignal1<bool> AvailabilityChanged { get; } = new();

    public bool IsEnabled() => _service?.IsEnabled() ?? false;

    /// <summary>
    /// A watched video blocks the placement until Play replaces its data or a completion with reset
    /// clears it.
    /// </summary>
    public bool IsAvailable() => IsEnabled() && _service!.IsAvailable(_placement) && !IsWatched();

    public bool IsWatched() => _videoRewardData is not null && _service?.IsWatched(_videoRewardData) == true;

    public VideoRewardData Play(int defId, int instId = 0)
    {
        var play = _videoRewardData = new VideoRewardData(_placement, defId, instId, GameContext.SynchronizedTime.Timestamp);
        var available = IsAvailable();
        // The service is asked even when the video is not available; the flag goes only into the
        // log.
        _service?.Play(play, OnVideoComplete);
        Log.Info("play: myId {0} available? {1}", _myId, available ? "true" : "false");
        return play;
    }

    public void Dispose()
    {
        Log.Info("dispose: myId {0} _service!=null {1}", _myId, _service is null ? "false" : "true");
        Complete.RemoveAll();
        AvailabilityChanged.RemoveAll();
        _service?.OnAvailabilityChanged.Remove(UpdateAvailability);
        // The service must be told before the two fields are cleared below, since the call needs
        // both.
        if (_videoRewardData is not null)
            _service?.Abort(_videoRewardData);
        (_service, _videoRewardData) = (null, null);
    }

    private void OnVideoComplete(bool result)
    {
        Log.Info("onVideoComplete: myId {0}", _myId);
        if (result && _videoRewardData is not null)
            _service?.MarkWatched(_videoRewardData);
        // The data is cleared only after this, so listeners run while the video is still the
        // current one.
        Complete.Dispatch(result);
        if (_resetOnComplete)
            _videoRewardData = null;
    }

    private void UpdateAvailability() => AvailabilityChanged.Dispatch(IsAvailable());
}
