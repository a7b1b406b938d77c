namespace Ostrel.Game.Windows;

/// <summary>Which ships the list of a place shows, and in what order.</summary>
public static class ShipListOrder
{
    /// <summary>Those that are large enough for the place: free ones first, then by what they would carry.</summary>
    public static List<ShipModel> Usable(MapLocationModel place, IEnumerable<ShipModel> ships, bool ascending) =>
    [
        .. ships
            .Where(ship => IsInFleet(ship) && !LacksBerths(ship, place) && !LacksCrew(ship, place))
            .OrderBy(static ship => ship.Cargo is not null)
            .ThenBy(ShipActions.IsUnderWay)
            .ThenBy(ship => ascending ? Worth(ship, place) : -Worth(ship, place))
            .ThenByDescending(static ship => ship.DefId),
    ];

    /// <summary>Why some ships are not among the usable ones; null when all are.</summary>
    public static string? ExplainLeftOut(MapLocationModel place, IEnumerable<ShipModel> ships)
    {
        var fleet = ships.Where(IsInFleet).ToList();
        var (small, weak) = (fleet.FindAll(ship => LacksBerths(ship, place)), fleet.FindAll(ship => LacksCrew(ship, place)));
        if (small.Count + weak.Count == 0)
            return null;
        var words = "SEND_TOO_SMALL".Localized(small.Union(weak).Count());
        if (small.Count > 0)
            words += " " + "SEND_NEEDS_BERTHS".Localized(place.Slots);
        return weak.Count > 0 ? words + " " + "SEND_NEEDS_CREW".Localized(place.Sailors) : words;
    }

    /// <summary>Those that were sent there and are not unloaded yet.</summary>
    public static List<ShipModel> HeadingTo(MapLocationModel place, IEnumerable<ShipModel> ships) =>
    [
        .. ships
            .Where(ship => ship is { IsActive: true, Cargo.MapLocation: { } goal } && goal.ObjectType == place.ObjectType && goal.UniqueId == place.UniqueId)
            .OrderBy(ShipActions.IsUnderWay)
            .ThenByDescending(static ship => ship.DefId),
    ];

    private static bool IsInFleet(ShipModel ship) => ship is { IsActive: true, ObjectId: >= 1 };

    private static bool LacksBerths(ShipModel ship, MapLocationModel place) => ship.SlotUsage < place.Slots;

    /// <summary>An outpost takes whoever comes.</summary>
    private static bool LacksCrew(ShipModel ship, MapLocationModel place) => place is not OutpostModel && ship.Crew < place.SailorsFor(ship);

    private static int Worth(ShipModel ship, MapLocationModel place)
    {
        var help = MapLocationModel.IsCaptainNewUsableStatic(ship, place)
            ? CaptainHelp.Of(ship, place.ObjectType, place.MaterialId, olderFlow: false)
            : default;
        return place.ObjectiveType == ObjectType.Material ? Load.Fetch(ship.Capacity, help.Cargo, help.Percent, 1).Total : ship.Sailors + help.Crew;
    }
}
