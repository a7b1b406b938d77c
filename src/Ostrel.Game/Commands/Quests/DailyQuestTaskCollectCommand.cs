using Ostrel.Game.Foundation;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Counts a task of the day that has reached its goal towards the day's reward.</summary>
public sealed class DailyQuestTaskCollectCommand(int questDefId, int taskDefId) : BaseCommand
{
    protected override void Run()
    {
        if (GameContext.Quests.GetQuestByDefId(questDefId)?.GetTask(taskDefId) is not { IsCollectible: true })
            return;
        Tasks.AddTask(new DailyQuestTaskCollectTask { DefId = taskDefId });
        GameContext.Quests.FinishTask(questDefId, taskDefId);
    }
}
