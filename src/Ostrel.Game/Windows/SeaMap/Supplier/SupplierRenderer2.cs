/*
 * Draws a supplier's material for the newer flow, with owned and incoming amounts in one sum. A
 * click on a locked one explains the level it needs and is not passed on as a choice.
 */
namespace Ostrel.Game.Windows;

public sealed class SupplierRenderer2 : SupplierRow
{
    [Component] private Label lblAmount = null!;

    protected override void Draw(SupplierMaterialDefinition material)
    {
        View.CurrentState = SupplierErrand.IsLocked(material) ? "LOCKED" : "default";
        View.Fill(lblAmount, Utils.FormatNumber(Owned + OnTheWay));
    }

    protected override void OnBtnMaterial()
    {
        if (SupplierErrand.IsLocked(Item))
            TextHint.ExplainLevel(View.Root!, Item.PlayerLevel);
        else
            base.OnBtnMaterial();
    }
}
