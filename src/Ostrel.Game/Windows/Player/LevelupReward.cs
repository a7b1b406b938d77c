using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>One of the things that a new level brings, with its name: many come for the first time. A ship has no amount.</summary>
public sealed class LevelupReward : Row<LevelupRewardDTO>
{
    [Component] private BoundsImage imgItem = null!;
    [Component] private Label lblAmount = null!, lblName = null!;

    protected override void Draw(LevelupRewardDTO reward)
    {
        View.CurrentState = reward.TypeId == ObjectType.Ship ? "SHIP" : "default";
        lblAmount.Text = Utils.FormatNumber(reward.Amount);
        lblName.Text = RewardName.Of(reward);
        imgItem.Picture.ShowReward(reward);
    }
}
