/*
 * Draws the chest open whether or not it is earned, and picks the layout by the number of rewards.
 */
namespace Ostrel.Game.Windows;

public sealed class QuestsRewardCollect() : QuestChestWindow(VideoRewardPlacement.QuestsReward)
{
    [Component] private Image imgTitle = null!;

    protected override void ShowChest(QuestModel quest, bool isEarned)
    {
        imgTitle.Picture.ShowChest(quest.RewardChestId, isOpen: true);
        View.CurrentState = RewardCount.ChestState(quest.Rewards.Count);
    }
}
