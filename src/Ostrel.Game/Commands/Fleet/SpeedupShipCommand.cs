using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>For gems a ship is home at once, with all that it was sent for done.</summary>
public sealed class SpeedupShipCommand(ShipModel ship, int gemsAmount) : BaseCommand
{
    protected override void Run()
    {
        if (!ship.HalfwayPassed)
            ShipHalfwayCommand.Deliver(ship, speedup: true);
        Materials.SubstractGems(gemsAmount);
        GameContext.VesselsModel.SpeedupShip(ship.ObjectId);
        Tasks.AddTask(new SpeedupShipTask { ObjectId = ship.ObjectId });
    }
}
