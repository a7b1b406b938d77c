/*
 * Settles the cargo of a returned ship. The kind of place selects the report, built by ClaimTasks;
 * then the captain is charged if the cargo asks for it, the cargo is cleared from the ship, and
 * the gains are booked. The reports read the ship's last voyage, so they come before the clearing.
 */
namespace Ostrel.Game.Commands;

/// <summary>Takes the cargo off a ship that is back, books what it holds, and reports it.</summary>
public sealed class ClaimShipCargoCommand(ShipCargoModel? cargoModel, bool isCollectAll = false) : GuardedCommand
{
    /// <summary>Seconds by which an answer of the server may have set the clock back since the ship came in.</summary>
    private const int ClockTolerance = 2;

    private static readonly Logger Log = Logger.Of<ClaimShipCargoCommand>();

    /// <summary>
    /// The ship must still carry this very cargo, so a second claim, or one without cargo, is
    /// refused.
    /// </summary>
    public override bool IsAllowed => cargoModel is { } cargo && cargo.Ship.Cargo == cargo;

    protected override void Act()
    {
        var cargo = cargoModel!;
        if (cargo.MapLocation is DealerModel or MarketplaceModel or UpgradeableModel)
            WarnIfEarly(cargo.Ship, cargo.MapLocation);
        switch (cargo.MapLocation)
        {
            case ContractorModel or EndlessContractorModel or GlobalContractorModel or OutpostModel or SocialContractorModel:
                Tasks.AddTask(ClaimTasks.DockShip(cargo, isCollectAll));
                break;
            case DealerModel or MarketplaceModel or UpgradeableModel or RefresheableModel or SupplierModel:
                Tasks.AddTask(ClaimTasks.UnloadShip(cargo, isCollectAll));
                break;
            // A wreck adds no task here. An unknown place is only logged, and the claim goes on,
            // so the player still gets the gains.
            case not ShipwreckModel:
                Log.Warn("Unknown location type {0}", cargo.MapLocation.ObjectType);
                break;
        }
        if (cargo.ChargeCaptain)
            new ChargeCaptainCommand(cargo.Ship).Execute();
        GameContext.VesselsModel.ClaimShipCargo(cargo.Ship.ObjectId);
        new CollectResourcesAndXpCommand(cargo.ToChangeData()).Execute();
    }

    private static void WarnIfEarly(ShipModel ship, MapLocationModel place)
    {
        // Only warns and does not stop the claim: 2 seconds remaining pass silently, 3 are logged.
        if (ship.GetTimeRemaining(Now) > ClockTolerance)
        {
            Log.Warn(
                "Unload time discrepancy, timestamp: {0} sentTimestamp: {1} ship_id: {2} location_id: {3}",
                Now,
                ship.SentTimestamp,
                ship.ObjectId,
                place.UniqueId);
        }
    }
}
