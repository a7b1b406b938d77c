using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>One thing that a contract gives.</summary>
public sealed class BoardContractsDetailRewardsRenderer : Row<IReward>
{
    [Component] private IHaveSkin imgItem = null!;
    [Component] private IHaveText lblAmount = null!;

    protected override void Draw(IReward reward)
    {
        imgItem.Picture.ShowReward(reward);
        lblAmount.Text = (reward.ObjectType == ObjectType.Xp ? "+ " : "") + Utils.FormatNumber(reward.Amount);
    }
}
