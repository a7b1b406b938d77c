namespace Ostrel.Game.Commands;

/// <summary>For gems a ship is home at once, with all that it was sent for done.</summary>
public sealed class SpeedupShipCommand(ShipModel ship, int gemsAmount) : GuardedCommand
{
    public override bool IsAllowed => ShipActions.SpeedupPrice(ship) > 0 && CanPayGems(gemsAmount);

    protected override void Act()
    {
        if (!ship.HalfwayPassed)
            ShipHalfwayCommand.Deliver(ship, speedup: true);
        Materials.SubstractGems(gemsAmount);
        GameContext.VesselsModel.SpeedupShip(ship.ObjectId);
        Tasks.AddTask(new SpeedupShipTask { ObjectId = ship.ObjectId });
    }
}
