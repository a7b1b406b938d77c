namespace Ostrel.Game.Windows;

/// <summary>The video of one window or row: one play at a time, whose end goes to whoever began it. It knows no control and no state.</summary>
public sealed class RewardVideo : IDisposable
{
    private readonly VideoRewardWrapper _videoReward;
    private readonly Action? _onChanged;
    private Action<bool>? _onEnded;

    /// <param name="placement">One of <see cref="VideoRewardPlacement"/>.</param>
    /// <param name="onChanged">Draws the button: when videos come or go, when a play begins, and when it ends, before its outcome is told.</param>
    /// <param name="repeats">A watched video is followed by the next.</param>
    public RewardVideo(string placement, Action? onChanged = null, bool repeats = false)
    {
        (_videoReward, _onChanged) = (new VideoRewardWrapper(placement, repeats), onChanged);
        _videoReward.AvailabilityChanged.Add(OnAvailabilityChanged);
        _videoReward.Complete.Add(OnVideoComplete);
    }

    /// <summary>This player gets videos at all.</summary>
    public bool IsEnabled => _videoReward.IsEnabled();

    public bool IsAvailable => _videoReward.IsAvailable();

    public bool IsPlaying => _onEnded is not null;

    public bool CanPlay => !IsPlaying && IsAvailable;

    /// <summary>What a watched video makes of the reward.</summary>
    public double Multiplier => _videoReward.Multiplier;

    /// <summary>False: nothing has happened. The ids name what the reward comes from.</summary>
    /// <param name="onEnded">Learns whether the video was watched to its reward. It is not called after <see cref="Dispose"/>.</param>
    public bool Play(Action<bool> onEnded, int defId, int instId = 0)
    {
        if (!CanPlay)
            return false;
        _onEnded = onEnded;
        _onChanged?.Invoke();
        _videoReward.Play(defId, instId);
        return true;
    }

    /// <summary>Aborts a video that still plays.</summary>
    public void Dispose() => _videoReward.Dispose();

    private void OnAvailabilityChanged(bool available) => _onChanged?.Invoke();

    private void OnVideoComplete(bool watched)
    {
        (var onEnded, _onEnded) = (_onEnded, null);
        _onChanged?.Invoke();
        onEnded?.Invoke(watched);
    }
}
