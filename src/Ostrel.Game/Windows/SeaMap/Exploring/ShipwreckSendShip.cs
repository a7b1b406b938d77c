/*
 * Shows a wreck and its closed chest in the shared salvage window, which closes when the map
 * reports that wreck removed.
 */
namespace Ostrel.Game.Windows;

public sealed class ShipwreckSendShip : BaseSalvageSendShip<ShipwreckModel>
{
    [Component] private Image imgShipwreck = null!, imgChest = null!;

    protected override void Begin(SalvageErrand errand)
    {
        base.Begin(errand);
        imgChest.Picture.ShowChest(Data.UiTexture, isOpen: false);
        imgShipwreck.Picture.Show(Thumbnail.MapLocation, Data.Texture);
        MapListener(GameContext.MapModel, MapModelEvent.LocationsRemoved, OnLocationsRemoved);
    }

    private void OnLocationsRemoved(MapModelEvent removed)
    {
        // Removals of other places arrive here too and must leave the window open.
        if (removed.Locations.Contains(Data))
            Close();
    }
}
