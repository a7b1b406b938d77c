/*
 * Trades experience material for one level, then queues the task that reports it.
 */
namespace Ostrel.Game.Commands;

public sealed class LevelupCaptainCommand(CaptainNewModel captain) : GuardedCommand
{
    public override bool IsAllowed => CaptainActions.CanLevelUp(captain);

    protected override void Act()
    {
        // Paid first, since XpCost is read from the captain and may change with his level.
        Materials.RemoveMaterialPlayer(CaptainActions.XpMaterial, captain.XpCost);
        GameContext.CaptainsNewController.LevelUpCaptain(captain.DefId);
        Tasks.AddTask(new LevelupCaptainTask { DefId = captain.DefId });
    }
}
