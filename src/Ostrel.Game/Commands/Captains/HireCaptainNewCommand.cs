/*
 * Raises rank and level together through the controller, then queues a single TierupCaptainTask
 * for the hire, with no separate task for the level.
 */
namespace Ostrel.Game.Commands;

/// <summary>The first rank, which comes with the first level.</summary>
public sealed class HireCaptainNewCommand(CaptainNewModel captain) : GuardedCommand
{
    public override bool IsAllowed => CaptainActions.CanHire(captain);

    protected override void Act()
    {
        GameContext.CaptainsNewController.TierUpCaptain(captain.DefId);
        GameContext.CaptainsNewController.LevelUpCaptain(captain.DefId);
        Tasks.AddTask(new TierupCaptainTask { DefId = captain.DefId });
    }
}
