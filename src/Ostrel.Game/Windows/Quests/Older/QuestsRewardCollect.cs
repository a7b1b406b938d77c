using Ostrel.Game.Models;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

public sealed class QuestsRewardCollect() : QuestChestWindow(VideoRewardPlacement.QuestsReward)
{
    [Component] private Image imgTitle = null!;

    public static string CalculateCurrentState(int rewardsCount) => rewardsCount switch
    {
        2 => "TWO_ITEMS",
        3 => "THREE_ITEMS",
        4 => "FOUR_ITEMS",
        5 => "FIVE_ITEMS",
        _ => "default",
    };

    protected override void Draw(QuestModel quest)
    {
        imgTitle.Picture.ShowChest(quest.RewardChestId, isOpen: true);
        View.CurrentState = CalculateCurrentState(quest.Rewards.Count);
    }
}
