namespace Ostrel.Game.Windows;

/// <summary>Before the quest is earned it only lets the player look.</summary>
public sealed class QuestsAndDailyTasksChest() : QuestChestWindow(VideoRewardPlacement.DailyQuestReward)
{
    [Component] private Image? imgChest;

    protected override void Draw(QuestModel quest)
    {
        View.CurrentState = $"{quest.Rewards.Count}";
        if (!quest.CanBeFinished)
            View.CurrentState = "NOT_COLLECTABLE";
        imgChest?.Picture.ShowChest(quest.RewardChestId, quest.CanBeFinished);
    }
}
