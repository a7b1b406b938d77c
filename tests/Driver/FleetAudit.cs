namespace Ostrel.Tests;

/// <summary>
/// What ships, berths, captains and places say of each other. A model that keeps its own count goes wrong long before a player sees it:
/// a place that believes in a ship which never comes takes no other.
/// </summary>
internal static class FleetAudit
{
    private static VesselsModel Fleet => GameContext.VesselsModel;

    /// <summary>The first thing that does not add up; null when everything does.</summary>
    public static string? FindFault(IEnumerable<MapLocationModel> places) =>
        Fleet.Ships.Select(FaultOf).Concat(Fleet.GetShipCargo().Select(FaultOf)).Concat(places.Select(FaultOf)).FirstOrDefault(static fault => fault is not null);

    private static string? FaultOf(ShipModel ship) => ship switch
    {
        { State: ShipState.ToDocks or ShipState.AtDocks } when ship.Dock?.ArrivingShip != ship => $"Ship {ship.ObjectId} lies at a berth that does not know it.",
        { State: ShipState.Pending } when ShipDock.GetArrivalBerth(ship) is not null => $"Ship {ship.ObjectId} waits although a berth is free.",
        { State: ShipState.AtDocks, Cargo: { } cargo } when Fleet.GetShipCargoByObjectId(ship.ObjectId) != cargo => $"Nobody can take the cargo of ship {ship.ObjectId}.",
        { Captain: { } captain } when captain.ShipId != ship.ObjectId => $"Captain {captain.ObjectId} does not know that he is on ship {ship.ObjectId}.",
        { CaptainNew: { } captain } when captain.ShipId != ship.ObjectId => $"Captain {captain.DefId} does not know that he is on ship {ship.ObjectId}.",
        _ => null,
    };

    private static string? FaultOf(ShipCargoModel crate) =>
        Fleet.GetShip(crate.Ship.ObjectId)?.Cargo == crate ? null : $"A crate from the {crate.MapLocation.ObjectType} {crate.MapLocation.Name} belongs to no ship.";

    private static string? FaultOf(MapLocationModel place)
    {
        // Traders have no goal to come nearer to.
        if (place is TraderModel)
            return null;
        var expected = place is EndlessContractorModel contractor
            ? contractor.GetCurrentObjective()?.GetRequirements().Sum(static slot => slot.ProgressOnTheWay) ?? 0
            : place.ProgressOnTheWay;
        var carried = Fleet.Ships.Where(ship => ship is { HalfwayPassed: false } && ship.MapLocation == place).Sum(LoadOf);
        return expected == carried ? null : $"The {place.ObjectType} {place.Name} expects {expected}, and its ships carry {carried}.";
    }

    private static int LoadOf(ShipModel ship)
    {
        var asked = ship.MapLocation is EndlessContractorModel contractor
            ? contractor.GetRequirement(ship.TargetSubId, ship.MapLocationLevel)?.ObjectiveTypeId
            : ship.MapLocation!.ObjectiveType;
        return ship.MapLocation is SalvageModel ? 1 : asked == ObjectType.Sailor ? ship.SailorsUsed : ship.CapacityUsed;
    }
}
