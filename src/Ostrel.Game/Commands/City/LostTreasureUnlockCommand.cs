namespace Ostrel.Game.Commands;

/// <summary>Sets to work on the lock of a lost treasure's next chest.</summary>
public sealed class LostTreasureUnlockCommand(LostTreasureModel treasure) : GuardedCommand
{
    public override bool IsAllowed => treasure.State == LostTreasureModel.Idle && !treasure.CollectedAll();

    protected override void Act()
    {
        Tasks.AddTask(new LostTreasureTask(LostTreasureTask.Unlock) { DefId = treasure.DefId });
        GameContext.LostTreasures.StartUnlocking(treasure.DefId, Now);
    }
}
