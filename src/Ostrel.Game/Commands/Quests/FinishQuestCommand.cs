namespace Ostrel.Game.Commands;

/// <summary>Takes the reward of a quest. A watched video multiplies all of it but ships and captains.</summary>
public sealed class FinishQuestCommand(QuestModel quest, bool videoWatched = false, double multiplier = 1) : GuardedCommand
{
    public override bool IsAllowed => quest.CanBeFinished;

    protected override void Act()
    {
        Tasks.AddTask(new FinishQuestTask { QuestDefId = quest.DefId, WatchedVideo = videoWatched ? 1 : 0 });
        PendingRewards.Pay(videoWatched ? quest.Rewards.Select(Multiply) : quest.Rewards, new RewardTerms(SourceType.DailyQuest, ByAmount: true));
        GameContext.Quests.ConfirmQuest(quest.DefId);
    }

    private IReward Multiply(IReward reward) => reward.ObjectType == ObjectType.Ship || reward.ObjectType == ObjectType.Captain
        ? reward
        : new GeneratedRewardData(reward.ObjectType, reward.DefId, reward.Amount * multiplier);
}
