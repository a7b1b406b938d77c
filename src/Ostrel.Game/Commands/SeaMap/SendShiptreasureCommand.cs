/*
 * Sends a ship to a treasure, which the task names by its DefId; the voyage costs only sailors.
 */
namespace Ostrel.Game.Commands;

public sealed class SendShiptreasureCommand(ShipModel ship, ShiptreasureModel treasure, int sailorsUsed) : SendShipCommand(ship, sailorsUsed)
{
    protected override BaseTask CreateTask() => new SendShiptreasureTask { ObjectId = Ship.ObjectId, TreasureId = treasure.DefId };

    protected override BaseShipData CreateVoyage() => new() { MapLocation = treasure };
}
