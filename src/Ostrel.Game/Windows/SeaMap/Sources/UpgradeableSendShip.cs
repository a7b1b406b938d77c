/*
 * Draws an upgradeable source in the older flow: its level, what remains to be delivered, and the
 * worth of its levels. Begin creates the reward part that Draw relies on, so it has to run first.
 * Draw shows the next level at each pass and the prize only at the stage ToClaim.
 */
namespace Ostrel.Game.Windows;

/// <summary>A source that rises in level, in the older flow.</summary>
public sealed class UpgradeableSendShip : BaseSourceSendShip<UpgradeableModel, UpgradeableErrand>
{
    private SourceLevelReward _reward = null!;

    [Component] private Label lblLevel = null!, lblRemainingAmount = null!;
    [Component] private IHaveText? lblDescription;

    protected override UpgradeableErrand CreateErrand(UpgradeableModel place) => new(place, olderFlow: true);

    protected override void Begin(UpgradeableErrand errand)
    {
        base.Begin(errand);
        // The part asks for the errand through a delegate, so it reads the window's current one at
        // each use.
        _reward = Own(new SourceLevelReward(View, () => Errand));
    }

    protected override void Draw(UpgradeableErrand errand)
    {
        // Stands before base.Draw, so that a redraw after the start of the video changes nothing
        // at all.
        if (_reward.HoldsTheWindow)
            return;
        base.Draw(errand);
        View.CurrentState = errand.IsUnlimited ? "UNLIMITED" : "LIMITED";
        // The last level alone is not enough: a place that is not depletable stays NOT_DEPLETED
        // there.
        View.CurrentState = Data.IsLastLevel() && Data.Depletable ? "DEPLETED" : "NOT_DEPLETED";
        lblLevel.Text = UIText.Of(Data.Level);
        lblRemainingAmount.Text = errand.IsUnlimited ? "DST037".Localized() : Utils.FormatNumber(errand.Remaining);
        // Nobody is asked to wait for a place that is full again.
        lblDescription?.Text = Data.Depletable && Data.RefreshEndTime <= GameContext.SynchronizedTime.Timestamp ? "" : Data.CompletedLoc.Localized();
        _reward.ShowNextLevel();
        if (errand.Stage == Stage.ToClaim)
            _reward.Show();
    }
}
