/*
 * Counts on a crossroad's sign to its unlock time while that lies ahead, and otherwise to its end.
 */
namespace Ostrel.Game.Windows;

/// <summary>A choice needs no ship, so its sign stays whatever ship is chosen.</summary>
public sealed class CrossroadMapInfo : MapLocationInfo<CrossroadModel>
{
    protected override bool HidesFromSmallShips => false;

    protected override void Setup()
    {
        OnPlace(Update, MapModelEvent.LocationsUpdated);
        OnPlace(Close, MapModelEvent.LocationsConfirmed, MapModelEvent.LocationsHidden);
        UpdateEvent();
    }

    private void UpdateEvent()
    {
        // At exactly UnlockTime it is open. While locked, UpdateEvent hands itself to CountTo, to
        // choose the branch anew.
        var locked = Now < Place.UnlockTime;
        HighlightName(locked || EventEndTime > 0);
        if (locked)
            CountTo(Place.UnlockTime, "UNLOCK_TIME", UpdateEvent);
        else
            CountToEnd(0);
    }
}
