using Ostrel.Game.Commands;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>The experience for a source's completed level, and the video that multiplies it. The window owns it.</summary>
public sealed class SourceLevelReward(IView view, UpgradeableErrand errand) : ViewPart(view), IDisposable
{
    private const double CountSeconds = 2;

    private CountingLabel? _xp;
    private VideoOffer? _video;

    [Component] private Label lblXp = null!;

    /// <summary>From the start of the video on, the window stays as it is.</summary>
    public bool HoldsTheWindow => _video is { WasStarted: true };

    public void Show()
    {
        (_xp ??= new CountingLabel(lblXp)).Set(errand.XpReward);
        if (_video is not null)
            return;
        _video = new VideoOffer(View, VideoRewardPlacement.DestinationComplete, OnWatched);
        _video.Offer(errand.Place.DefId, errand.Place.ObjectId);
    }

    public void Dispose()
    {
        _xp?.Dispose();
        _video?.Dispose();
    }

    private void OnWatched(double multiplier)
    {
        errand.RewardVideo(multiplier);
        _xp!.CountTo(errand.XpReward, CountSeconds);
    }
}
