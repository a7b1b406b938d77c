using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>The first rank, which comes with the first level.</summary>
public sealed class HireCaptainNewCommand(CaptainNewModel captain) : BaseCommand
{
    protected override void Run()
    {
        if (!CaptainActions.CanHire(captain))
            return;
        GameContext.CaptainsNewController.TierUpCaptain(captain.DefId);
        GameContext.CaptainsNewController.LevelUpCaptain(captain.DefId);
        Tasks.AddTask(new TierupCaptainTask { DefId = captain.DefId });
    }
}
