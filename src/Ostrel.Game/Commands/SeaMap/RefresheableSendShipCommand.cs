/*
 * Sends a ship to fetch goods from a refreshing source; the inherited cost takes only sailors,
 * since the load is gained, not given.
 */
namespace Ostrel.Game.Commands;

public sealed class RefresheableSendShipCommand(ShipModel ship, RefresheableModel refresheable, int capacityUsed, int sailorsUsed)
    : SendShipCommand(ship, sailorsUsed)
{
    protected override BaseTask CreateTask() => new SendShipRefresheableTask
    {
        ObjectId = Ship.ObjectId,
        RefresheableDefId = refresheable.DefId,
        Amount = capacityUsed,
        PlayerLevel = Player.Level,
    };

    /// <summary>
    /// The voyage's level is fixed at 1.
    /// </summary>
    protected override BaseShipData CreateVoyage() => new() { MapLocation = refresheable, MapLocationLevel = 1, CapacityUsed = capacityUsed };
}
