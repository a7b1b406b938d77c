/*
 * Moves the ship in the fleet model first, then reports it by its id; ShipActions decides whether
 * it may leave.
 */
namespace Ostrel.Game.Commands;

/// <summary>Takes a ship out of the depot.</summary>
public sealed class ActivateShipCommand(ShipModel ship) : GuardedCommand
{
    public override bool IsAllowed => ShipActions.CanActivate(ship);

    protected override void Act()
    {
        GameContext.VesselsModel.ActivateShip(ship.ObjectId);
        Tasks.AddTask(new ActivateShipTask { ObjectId = ship.ObjectId });
    }
}
