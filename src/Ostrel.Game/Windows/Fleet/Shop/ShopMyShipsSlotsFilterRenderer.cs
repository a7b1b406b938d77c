namespace Ostrel.Game.Windows;

/// <summary>One size of ship, in berths, by which the player can filter his own; 0 for all.</summary>
public sealed class ShopMyShipsSlotsFilterRenderer : Row<int>
{
    [Component] private Label lblSlot = null!;
    [Component] private Button btnSlot = null!;

    protected override void Begin(int slotUsage) => MapButton(btnSlot, () => Tell(slotUsage));

    protected override void Draw(int slotUsage) => lblSlot.Text = slotUsage == 0 ? "SHIPS_ALL".Localized() : UIText.Of(slotUsage);
}
