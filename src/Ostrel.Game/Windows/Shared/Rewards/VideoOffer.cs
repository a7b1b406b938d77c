using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>The button of a window of rewards that multiplies them for a video, and the states that go with it. The window owns it.</summary>
public sealed class VideoOffer : ViewPart, IDisposable
{
    private readonly VideoRewardWrapper _videoReward;
    private readonly Action<double> _onWatched;

    [Component] private IHaveInteraction? btnReward, btnWatchAd;
    [Component] private IHaveText? btnRewardLabel, lblWatchAd;

    private (int DefId, int InstId) _subject;
    private bool _playing;

    /// <param name="view">The window's.</param>
    /// <param name="placement">One of <see cref="VideoRewardPlacement"/>.</param>
    /// <param name="onWatched">Learns the multiplier.</param>
    public VideoOffer(IView view, string placement, Action<double> onWatched)
        : base(view)
    {
        _onWatched = onWatched;
        _videoReward = new VideoRewardWrapper(placement);
        _videoReward.Complete.Add(OnVideoComplete);
    }

    /// <summary>It still answers after the window has closed.</summary>
    public bool IsWatched { get; private set; }

    /// <summary>1 until the video is watched.</summary>
    public double Multiplier => IsWatched ? _videoReward.Multiplier : 1;

    /// <summary>The player has asked for the video, whatever came of it.</summary>
    public bool WasStarted { get; private set; }

    private IHaveInteraction? PlayButton => btnReward ?? btnWatchAd;

    /// <summary>Shows the button whenever there is a video. The ids name what the rewards come from.</summary>
    public void Offer(int defId, int instId = 0)
    {
        _subject = (defId, instId);
        if (!_videoReward.IsEnabled())
            return;
        _videoReward.AvailabilityChanged.Add(UpdateAvailability);
        PlayButton?.OnTriggered.Add(OnBtnReward);
        View.Fill(btnRewardLabel ?? lblWatchAd, _videoReward.Multiplier);
        UpdateAvailability(_videoReward.IsAvailable());
    }

    public void Dispose()
    {
        PlayButton?.OnTriggered.Remove(OnBtnReward);
        _videoReward.Dispose();
    }

    private void UpdateAvailability(bool available) => View.SetSwitch("REWARD", available);

    private void OnBtnReward()
    {
        if (_playing)
            return;
        _playing = WasStarted = true;
        View.CurrentState = "PLAYING_ADDVERT";
        _videoReward.Play(_subject.DefId, _subject.InstId);
    }

    private void OnVideoComplete(bool result)
    {
        _playing = false;
        View.CurrentState = "NO_ADDVERT";
        IsWatched = result && _videoReward.IsWatched();
        if (IsWatched)
            _onWatched(Multiplier);
        UpdateAvailability(!result && _videoReward.IsAvailable());
    }
}
