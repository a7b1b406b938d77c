/*
 * Closes the sign when the map removes or hides the wreck; no countdown is started.
 */
namespace Ostrel.Game.Windows;

public sealed class ShipwreckMapInfo : MapLocationInfo<ShipwreckModel>
{
    protected override bool HidesFromSmallShips => View.CurrentState == Plain;

    protected override void Setup() => OnPlace(Close, MapModelEvent.LocationsRemoved, MapModelEvent.LocationsHidden);
}
