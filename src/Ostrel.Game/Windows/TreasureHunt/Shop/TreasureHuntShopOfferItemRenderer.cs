using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>One of the goods in a slot that holds several.</summary>
public sealed class TreasureHuntShopOfferItemRenderer : Row<IReward>
{
    [Component] private Image imgItem = null!;
    [Component] private IHaveText lblAmount = null!;

    protected override void Draw(IReward reward)
    {
        imgItem.Picture.ShowReward(reward);
        lblAmount.Text = Utils.FormatNumber(reward.Amount);
    }
}
