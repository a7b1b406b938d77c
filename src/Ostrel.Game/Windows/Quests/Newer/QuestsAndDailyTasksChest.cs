namespace Ostrel.Game.Windows;

/// <summary>Before the quest is earned it only lets the player look.</summary>
public sealed class QuestsAndDailyTasksChest() : QuestChestWindow(VideoRewardPlacement.DailyQuestReward)
{
    [Component] private Image? imgChest;

    protected override void ShowChest(QuestModel quest, bool isEarned)
    {
        View.CurrentState = $"{quest.Rewards.Count}";
        View.CurrentState = isEarned ? "default" : "NOT_COLLECTABLE";
        imgChest?.Picture.ShowChest(quest.RewardChestId, isEarned);
    }
}
