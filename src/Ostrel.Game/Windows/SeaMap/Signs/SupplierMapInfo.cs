/*
 * Counts to the supplier's opening, then to its end, and closes when hidden.
 */
namespace Ostrel.Game.Windows;

public sealed class SupplierMapInfo : MapLocationInfo<SupplierModel>
{
    protected override void Setup()
    {
        OnPlace(Close, MapModelEvent.LocationsHidden);
        UpdateEndTime();
    }
}
