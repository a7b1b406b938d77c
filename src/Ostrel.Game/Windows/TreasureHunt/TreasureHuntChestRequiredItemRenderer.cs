/*
 * Shows one required material with the player's amount against the needed one; whether it is
 * missing comes ready with the data.
 */
namespace Ostrel.Game.Windows;

public sealed class TreasureHuntChestRequiredItemRenderer : Row<TreasureHuntChestRequiredItemData>
{
    [Component] private Image imgItem = null!;
    [Component] private IHaveText lblAmount = null!;

    protected override void Draw(TreasureHuntChestRequiredItemData item)
    {
        View.CurrentState = item.Missing ? "MATERIAL_MISSING" : "default";
        imgItem.Picture.ShowMaterial(item.MaterialId);
        lblAmount.Text = FormatAmounts(item.PlayerAmount, item.RequiredAmount);
    }

    /// <summary>
    /// The player's share is held between 0 and the requirement: 7 of 5 reads "5/5", and 3 of 5
    /// reads "3/5".
    /// </summary>
    private static string FormatAmounts(double currentAmount, double requiredAmount) =>
        $"{Utils.FormatNumber(Math.Max(0, Math.Min(currentAmount, requiredAmount)))}/{Utils.FormatNumber(requiredAmount)}";
}
