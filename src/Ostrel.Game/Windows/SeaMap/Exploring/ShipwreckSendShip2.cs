/*
 * Closes the newer salvage window when its wreck leaves the map while the errand is still open.
 */
namespace Ostrel.Game.Windows;

public sealed class ShipwreckSendShip2 : BaseSalvageSendShip2<ShipwreckModel>
{
    protected override void Begin(SalvageErrand errand)
    {
        base.Begin(errand);
        MapListener(GameContext.MapModel, MapModelEvent.LocationsRemoved, OnLocationsRemoved);
    }

    private void OnLocationsRemoved(MapModelEvent removed)
    {
        // In any other stage the window outlives its wreck.
        if (removed.Locations.Contains(Data) && Errand.Stage == Stage.Open)
            Close();
    }
}
