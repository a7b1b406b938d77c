namespace Ostrel.Game.Commands;

/// <summary>Puts a ship into the depot at once, without fading it out.</summary>
public sealed class DeactivateShipCommand(ShipModel ship) : GuardedCommand
{
    public override bool IsAllowed => ShipActions.CanGoToDepot(ship);

    protected override void Act()
    {
        // The first state frees its berth.
        ship.SetState(ShipState.ToDepot);
        ship.SetState(ShipState.Idle);
        new SendCaptainAshoreCommand(ship).Execute();
        Tasks.AddTask(new DeactivateShipTask { ObjectId = ship.ObjectId });
    }
}
