/*
 * Raises the rank through the controller and queues the task; CanTierUp demands the rank's last
 * level and enough shards.
 */
namespace Ostrel.Game.Commands;

public sealed class TierupCaptainCommand(CaptainNewModel captain) : GuardedCommand
{
    public override bool IsAllowed => CaptainActions.CanTierUp(captain);

    protected override void Act()
    {
        GameContext.CaptainsNewController.TierUpCaptain(captain.DefId);
        Tasks.AddTask(new TierupCaptainTask { DefId = captain.DefId });
    }
}
