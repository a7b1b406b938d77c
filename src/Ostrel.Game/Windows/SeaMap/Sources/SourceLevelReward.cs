namespace Ostrel.Game.Windows;

/// <summary>
/// What a source's levels are worth: load and time of a trip at the next one, and the prize for the completed one with the
/// video that multiplies it. The window owns it.
/// </summary>
public sealed class SourceLevelReward(IView view, Func<UpgradeableErrand> errand) : ViewPart(view), IDisposable
{
    private const double CountSeconds = 2;

    private CountingLabel? _xp;
    private VideoOffer? _video;

    [Component] private Label lblXp = null!, lblNewBonus = null!;

    /// <summary>From the start of the video on, the window stays as it is.</summary>
    public bool HoldsTheWindow => _video is { WasStarted: true };

    private UpgradeableModel Place => errand().Place;

    public void ShowNextLevel()
    {
        var (source, next) = (Place, Place.Level + 1);
        if (!source.IsLastLevel())
            View.Fill(lblNewBonus, UpgradeableModel.GetMaterialKoef(source.Definition, next, GameContext.PlayerModel.Level), Utils.CreateTimeString(0, source.Definition.GetTravelTime(next)));
    }

    public void Show()
    {
        (_xp ??= new CountingLabel(lblXp)).Set(errand().XpReward);
        if (_video is not null)
            return;
        _video = new VideoOffer(View, VideoRewardPlacement.DestinationComplete, OnWatched);
        _video.Offer(Place.DefId, Place.ObjectId);
    }

    /// <summary>The prize is taken, and the next one has a video of its own.</summary>
    public void Forget()
    {
        _video?.Dispose();
        _video = null;
    }

    public void Dispose()
    {
        _xp?.Dispose();
        Forget();
    }

    private void OnWatched(double multiplier)
    {
        errand().RewardVideo(multiplier);
        _xp!.CountTo(errand().XpReward, CountSeconds);
    }
}
