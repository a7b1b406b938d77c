/*
 * Collects lines about video playback in memory and writes them to the log together as one
 * warning. The event methods shape their text and end in Add(string), which checks the feature
 * switch, numbers and stamps the line, and calls SendLog once the buffer is full. A caller can
 * also call SendLog earlier, to write out a page that is not yet full.
 */
namespace Ostrel.Game.Platform;

/// <summary>A diary of what videos do. It goes out in pages, as warnings, because only those reach the remote log.</summary>
public sealed class VideoRewardsLog
{
    private const int BufferMaxSize = 50;

    private static readonly Logger Log = Logger.Of<VideoRewardsLog>();
    /// <summary>
    /// Static, so the numbers run on across instances and pages, while each instance has its own
    /// buffer.
    /// </summary>
    private static int _idCounter = 1;

    private readonly List<string> _buffer = [];

    public void WatchStarted() => Add("Watch started");

    public void Play(VideoRewardData? data, bool current, bool direct) => Add(data, $"Play {Availability(current, direct)}");

    public void OnPaused() => Add("Paused");

    public void OnResumed() => Add("Resumed");

    public void AvailabilityChange(bool from, bool to, bool direct) => Add($"AvailabilityChange {Text(from)} > {Text(to)} (direct={Text(direct)})");

    public void OnOpened(VideoRewardData? data) => Add(data, "Opened");

    public void OnClosed(VideoRewardData? data) => Add(data, "Closed");

    public void OnRewarded(VideoRewardData? data, string id, string name) => Add(data, $"Rewarded (id={id}, name={name})");

    public void OnFailed(VideoRewardData? data, int errorCode, string errorDesc, bool current, bool direct) =>
        Add(data, $"Failed {Availability(current, direct)} {errorCode}: {errorDesc}");

    public void OnClicked(VideoRewardData? data) => Add(data, "Clicked");

    public void OnStarted(VideoRewardData? data) => Add(data, "Started ");

    public void OnEnded(VideoRewardData? data) => Add(data, "Ended ");

    public void OnCompleted(VideoRewardData? data, bool rewarded) => Add(data, $"Completed (reward={Text(rewarded)})");

    public void Add(string message)
    {
        // The check comes before the counter moves, so messages dropped while the feature is off
        // leave no gap in the numbers.
        if (!GameContext.Features.IsEnabled(Feature.VideoAdsLogging))
            return;
        _buffer.Add($"{_idCounter++}\t{SynchronizedTime.Device.GetLocalNow():HH:mm:ss}> {message}");
        // The fiftieth line is added first and then sent, so a full page holds 50 lines.
        if (_buffer.Count >= BufferMaxSize)
            SendLog();
    }

    public void SendLog()
    {
        // An empty buffer writes no warning. The feature is not asked again here, so lines
        // collected before it was switched off still go out.
        if (_buffer.Count > 0)
            Log.Warn(string.Join('\n', _buffer));
        _buffer.Clear();
    }

    private static string Text(bool value) => value ? "true" : "false";

    private static string Availability(bool current, bool direct) => $"(ad available={Text(current)}/direct={Text(direct)})";

    /// <summary>
    /// Puts the video's hash before the message, so that the lines of one video can be found
    /// together; without data it is "N/A".
    /// </summary>
    private void Add(VideoRewardData? data, string message) => Add($"{data?.Hash ?? "N/A"}> {message}");
}
