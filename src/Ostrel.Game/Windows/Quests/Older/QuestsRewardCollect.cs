namespace Ostrel.Game.Windows;

public sealed class QuestsRewardCollect() : QuestChestWindow(VideoRewardPlacement.QuestsReward)
{
    [Component] private Image imgTitle = null!;

    protected override void Draw(QuestModel quest)
    {
        imgTitle.Picture.ShowChest(quest.RewardChestId, isOpen: true);
        View.CurrentState = RewardCount.ChestState(quest.Rewards.Count);
    }
}
