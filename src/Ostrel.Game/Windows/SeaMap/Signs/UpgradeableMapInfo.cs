/*
 * Shows what the chosen ship would fetch from a source that can rise in level. Refreshed or
 * confirmed places recheck the captain as well as redraw, while plain updates only redraw.
 */
namespace Ostrel.Game.Windows;

/// <summary>Shows the goods of a source, and how much of them a voyage brings.</summary>
public sealed class UpgradeableMapInfo : MapLocationInfo<UpgradeableModel>
{
    [Component] private Image imgMat1 = null!;
    [Component] private Label? lblProgress;
    [Component] private IBaseControl? grpAmount;

    protected override bool IsFinished => !IsBoundless && Place.Progress >= Place.GoalProgress && !Place.IsRefreshing;

    /// <summary>
    /// Such a source has no goal left to reach, so IsFinished stays false even at progress 500 of
    /// 500.
    /// </summary>
    private bool IsBoundless => Place.IsLastLevel() && !Place.Depletable;

    protected override void Setup()
    {
        imgMat1.Picture.ShowMaterial(Place.MaterialId);
        OnPlace(Update, MapModelEvent.LocationsUpdated);
        OnPlace(UpdateWithCaptain, MapModelEvent.LocationsRefreshed);
        OnPlace(OnConfirmed, MapModelEvent.LocationsConfirmed);
        OnPlace(Close, MapModelEvent.LocationsHidden);
        // The returned amount is not needed; listening keeps the load current when the stock
        // changes.
        WatchMaterial();
        UpdateEndTime();
    }

    protected override void UpdateProgress() => ShowLoad(grpAmount, lblProgress, new UpgradeableErrand(Place, OlderFlow));

    private void OnConfirmed()
    {
        // Done alone does not close the sign: while the place rests, it stays and is redrawn.
        if (Place.Done && !Place.IsRefreshing)
            Close();
        else
            UpdateWithCaptain();
    }
}
