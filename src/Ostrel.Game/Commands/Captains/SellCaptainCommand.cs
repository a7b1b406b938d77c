using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

public sealed class SellCaptainCommand(CaptainModel captain) : BaseCommand
{
    protected override void Run()
    {
        Tasks.AddTask(new SellCaptainTask { InstId = captain.ObjectId, PlayerLevel = Player.Level });
        GameContext.CaptainsModel.SellCaptain(captain.ObjectId);
    }
}
