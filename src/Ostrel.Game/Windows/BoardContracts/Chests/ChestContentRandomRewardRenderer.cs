using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Something that a chest may hold.</summary>
public sealed class ChestContentRandomRewardRenderer : Row<IReward>
{
    [Component] private IHaveSkin imgItem = null!;
    [Component] private IHaveText lblAmount = null!;

    protected override void Draw(IReward reward)
    {
        imgItem.Picture.ShowReward(reward);
        lblAmount.Text = Utils.FormatNumber(reward.Amount);
    }
}
