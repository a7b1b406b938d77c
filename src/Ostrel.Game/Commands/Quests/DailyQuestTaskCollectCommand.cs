namespace Ostrel.Game.Commands;

/// <summary>Counts a task of the day that has reached its goal towards the day's reward.</summary>
public sealed class DailyQuestTaskCollectCommand(int questDefId, int taskDefId) : GuardedCommand
{
    public override bool IsAllowed => GameContext.Quests.GetQuestByDefId(questDefId)?.GetTask(taskDefId) is { IsCollectible: true };

    protected override void Act()
    {
        Tasks.AddTask(new DailyQuestTaskCollectTask { DefId = taskDefId });
        GameContext.Quests.FinishTask(questDefId, taskDefId);
    }
}
