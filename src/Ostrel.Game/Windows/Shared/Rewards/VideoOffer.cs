namespace Ostrel.Game.Windows;

/// <summary>The button that plays a video for a reward, and the states that go with it. Its window or row owns it.</summary>
public sealed class VideoOffer : ViewPart, IDisposable
{
    private readonly RewardVideo _video;
    private readonly Action<double> _onWatched;
    private readonly Func<bool>? _isWorthIt;

    [Component] private IHaveInteraction? btnReward, btnWatchAd;
    [Component] private IHaveText? btnRewardLabel, lblWatchAd;

    private (int DefId, int InstId) _subject;
    private bool _isShown;

    /// <param name="view">The window's.</param>
    /// <param name="placement">One of <see cref="VideoRewardPlacement"/>.</param>
    /// <param name="onWatched">Learns the multiplier.</param>
    /// <param name="isWorthIt">While it says no, the video is neither shown nor played. Whoever changes its answer calls <see cref="Update"/>.</param>
    public VideoOffer(IView view, string placement, Action<double> onWatched, Func<bool>? isWorthIt = null)
        : base(view)
    {
        (_onWatched, _isWorthIt) = (onWatched, isWorthIt);
        _video = new RewardVideo(placement, OnVideoChanged);
    }

    /// <summary>It still answers after the window has closed.</summary>
    public bool IsWatched { get; private set; }

    /// <summary>1 until the video is watched.</summary>
    public double Multiplier => IsWatched ? _video.Multiplier : 1;

    /// <summary>The player has asked for the video, whatever came of it.</summary>
    public bool WasStarted { get; private set; }

    private IHaveInteraction? PlayButton => btnReward ?? btnWatchAd;

    private bool IsOffered => _video.IsAvailable && _isWorthIt?.Invoke() != false;

    /// <summary>Shows the button whenever there is a video. The ids name what the rewards come from.</summary>
    public void Offer(int defId, int instId = 0)
    {
        _subject = (defId, instId);
        if (!_video.IsEnabled)
            return;
        _isShown = true;
        PlayButton?.OnTriggered.Add(OnBtnReward);
        View.Fill(btnRewardLabel ?? lblWatchAd, _video.Multiplier);
        Update();
    }

    /// <summary>Takes what the window gives: at once, or when it closes where a video on offer may still make it more.</summary>
    public void Settle(BaseViewController window, Action take)
    {
        if (_isShown)
            window.OnClosed.Add(_ => take());
        else
            take();
    }

    /// <summary>While a video plays, the button stays as it is.</summary>
    public void Update()
    {
        if (!_video.IsPlaying)
            View.SetSwitch("REWARD", IsOffered);
    }

    public void Dispose()
    {
        PlayButton?.OnTriggered.Remove(OnBtnReward);
        _video.Dispose();
    }

    private void OnVideoChanged()
    {
        if (_isShown)
            Update();
    }

    private void OnBtnReward()
    {
        if (_video.IsPlaying || !IsOffered)
            return;
        WasStarted = true;
        View.CurrentState = "PLAYING_ADDVERT";
        _video.Play(OnVideoComplete, _subject.DefId, _subject.InstId);
    }

    private void OnVideoComplete(bool watched)
    {
        View.CurrentState = "NO_ADDVERT";
        IsWatched = watched;
        if (watched)
            _onWatched(Multiplier);
    }
}
