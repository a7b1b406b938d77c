using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

public sealed class LevelupCaptainCommand(CaptainNewModel captain) : BaseCommand
{
    protected override void Run()
    {
        if (!CaptainActions.CanLevelUp(captain) || !Materials.RemoveMaterialPlayer(CaptainActions.XpMaterial, captain.XpCost))
            return;
        GameContext.CaptainsNewController.LevelUpCaptain(captain.DefId);
        Tasks.AddTask(new LevelupCaptainTask { DefId = captain.DefId });
    }
}
