/*
 * Takes a ship out of service in the model, then queues the task for it.
 */
namespace Ostrel.Game.Commands;

/// <summary>Lays a ship up. Its captain goes ashore.</summary>
public sealed class SendShipToDepotCommand(ShipModel ship) : GuardedCommand
{
    /// <summary>
    /// Refused for a ship that carries cargo, is lent or is already inactive.
    /// </summary>
    public override bool IsAllowed => ShipActions.CanGoToDepot(ship);

    protected override void Act()
    {
        GameContext.VesselsModel.DeactivateShip(ship.ObjectId);
        new SendCaptainAshoreCommand(ship).Execute();
        Tasks.AddTask(new DeactivateShipTask { ObjectId = ship.ObjectId });
    }
}
