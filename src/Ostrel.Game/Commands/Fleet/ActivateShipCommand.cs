using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Takes a ship out of the depot.</summary>
public sealed class ActivateShipCommand(ShipModel ship) : BaseCommand
{
    protected override void Run()
    {
        GameContext.VesselsModel.ActivateShip(ship.ObjectId);
        Tasks.AddTask(new ActivateShipTask { ObjectId = ship.ObjectId });
    }
}
