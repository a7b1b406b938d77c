using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

public sealed class TierupCaptainCommand(CaptainNewModel captain) : BaseCommand
{
    protected override void Run()
    {
        if (!CaptainActions.CanTierUp(captain))
            return;
        GameContext.CaptainsNewController.TierUpCaptain(captain.DefId);
        Tasks.AddTask(new TierupCaptainTask { DefId = captain.DefId });
    }
}
