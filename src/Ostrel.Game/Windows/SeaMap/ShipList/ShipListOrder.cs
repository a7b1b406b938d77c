using Ostrel.Game.Commands;
using Ostrel.Game.Definitions;
using Ostrel.Game.Models;

namespace Ostrel.Game.Windows;

/// <summary>Which ships the list of a place shows, and in what order.</summary>
public static class ShipListOrder
{
    /// <summary>Those that are large enough for the place: free ones first, then by what they would carry.</summary>
    public static List<ShipModel> Usable(MapLocationModel place, IEnumerable<ShipModel> ships, bool ascending) =>
    [
        .. ships
            .Where(ship => ship.IsActive && ship.ObjectId >= 1 && ship.SlotUsage >= place.Slots
                && (place is OutpostModel || ship.Sailors + (ship.CaptainNew?.CrewFlat ?? 0) >= place.Sailors))
            .OrderBy(static ship => ship.Cargo is not null)
            .ThenBy(ShipActions.IsUnderWay)
            .ThenBy(ship => ascending ? Worth(ship, place) : -Worth(ship, place))
            .ThenByDescending(static ship => ship.DefId),
    ];

    /// <summary>Those that were sent there and are not unloaded yet.</summary>
    public static List<ShipModel> HeadingTo(MapLocationModel place, IEnumerable<ShipModel> ships) =>
    [
        .. ships
            .Where(ship => ship is { IsActive: true, Cargo.MapLocation: { } goal } && goal.ObjectType == place.ObjectType && goal.UniqueId == place.UniqueId)
            .OrderBy(ShipActions.IsUnderWay)
            .ThenByDescending(static ship => ship.DefId),
    ];

    private static int Worth(ShipModel ship, MapLocationModel place)
    {
        var help = MapLocationModel.IsCaptainNewUsableStatic(ship, place)
            ? CaptainHelp.Of(ship, place.ObjectType, place.MaterialId, olderFlow: false)
            : default;
        return place.ObjectiveType == ObjectType.Material ? Load.Fetch(ship.Capacity, help.Cargo, help.Percent, 1).Total : ship.Sailors + help.Crew;
    }
}
