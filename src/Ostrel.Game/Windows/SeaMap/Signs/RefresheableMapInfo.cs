/*
 * Redraws the sign as the place is updated, refreshed or confirmed, and closes it when the place
 * is hidden or used up.
 */
namespace Ostrel.Game.Windows;

/// <summary>Shows the goods of a place that rests after each visit.</summary>
public sealed class RefresheableMapInfo : MapLocationInfo<RefresheableModel>
{
    [Component] private Image imgMat1 = null!;

    /// <summary>
    /// A FinishedTime of 0 means no finish is set; otherwise the goods wait from that very second,
    /// unless the place rests.
    /// </summary>
    protected override bool IsFinished => Place.FinishedTime > 0 && Now >= Place.FinishedTime && !Place.IsRefreshing;

    protected override void Setup()
    {
        imgMat1.Picture.ShowMaterial(Place.MaterialId);
        OnPlace(Update, MapModelEvent.LocationsUpdated, MapModelEvent.LocationsRefreshed);
        OnPlace(OnConfirmed, MapModelEvent.LocationsConfirmed);
        OnPlace(Close, MapModelEvent.LocationsHidden);
        UpdateEndTime();
    }

    private void OnConfirmed()
    {
        // A done place that still rests keeps its sign.
        if (Place.Done && !Place.IsRefreshing)
            Close();
        else
            Update();
    }
}
