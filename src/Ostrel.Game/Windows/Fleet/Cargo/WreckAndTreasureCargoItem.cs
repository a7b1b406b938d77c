using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>One find of a chest. The list's signal makes it show its amount again.</summary>
public sealed class WreckAndTreasureCargoItem : Row<IReward>
{
    [Component] private Image imgItem = null!;
    [Component] private Label lblAmount = null!;

    protected override void Begin(IReward reward)
    {
        imgItem.Picture.ShowReward(reward);
        if (ControlSignal is { } signal)
            MapSignal(signal, Redraw);
    }

    protected override void Draw(IReward reward) => lblAmount.Text = Utils.FormatNumber(Math.Floor(reward.Amount));
}
