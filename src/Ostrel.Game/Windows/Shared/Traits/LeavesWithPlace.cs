namespace Ostrel.Game.Windows;

/// <summary>A place that leaves the sea map takes its window along, and the player reads why.</summary>
/// <param name="window">The window that closes.</param>
/// <param name="place">Null while the window may outlive it, because something earned there is still shown.</param>
public sealed class LeavesWithPlace(BaseViewController window, Func<MapLocationModel?> place) : BaseViewController
{
    public override void Start()
    {
        base.Start();
        MapTicker(_ => CloseIfGone());
    }

    private void CloseIfGone()
    {
        if (place() is { IsHidden: true } gone)
            Leave(gone);
    }

    private void Leave(MapLocationModel gone)
    {
        // Wrecks and treasures go when the player has fetched what was there.
        var carrier = gone is ShipwreckModel or ShiptreasureModel
            ? GameContext.VesselsModel.Ships.FirstOrDefault(ship => ship.Cargo?.Voyage.MapLocation == gone)
            : null;
        GameContext.UI.Show(
            UIView.TextHint,
            UILayerType.TooltipLayer,
            carrier is null ? new TextHintData(TextHint.PlaceClosed) : new TextHintData("SEND_ABOARD") { Replace = [carrier.NameLoc.Localized()] },
            window.ViewBounds);
        window.Close();
    }
}
