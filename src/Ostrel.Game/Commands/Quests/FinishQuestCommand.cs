using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Takes the reward of a quest. A watched video multiplies all of it but ships and captains.</summary>
public sealed class FinishQuestCommand(QuestModel quest, bool videoWatched = false, double multiplier = 1) : RewardCommand
{
    protected override void Run()
    {
        if (!quest.CanBeFinished)
            return;
        Tasks.AddTask(new FinishQuestTask { QuestDefId = quest.DefId, WatchedVideo = videoWatched ? 1 : 0 });
        foreach (var reward in quest.Rewards)
            Grant(reward.ObjectType, reward.DefId, reward.Amount * (videoWatched ? multiplier : 1), SourceType.DailyQuest, (int)reward.Amount);
        GameContext.Quests.ConfirmQuest(quest.DefId);
    }
}
