/*
 * Draws a supplier's material for the older flow, with owned and incoming amounts apart. Besides
 * the events that SupplierRow maps, a change of storage capacity or the control signal redraws it.
 */
namespace Ostrel.Game.Windows;

/// <summary>The list's context is the <see cref="SupplierErrand"/>.</summary>
public sealed class SupplierRenderer : SupplierRow
{
    [Component] private Label lblAmount = null!, lblAmountOnWay = null!;

    protected override void Begin(SupplierMaterialDefinition material)
    {
        base.Begin(material);
        MapListener(GameContext.GameValue, GameValueEvent.StorageCapacityChanged, Redraw);
        if (ControlSignal is { } chosen)
            MapSignal(chosen, Redraw);
    }

    protected override void Draw(SupplierMaterialDefinition material)
    {
        // The first match wins: a locked material stays DISABLED even without a storehouse, and
        // ON_WAY needs both an open level and a storehouse.
        View.CurrentState = SupplierErrand.IsLocked(material) ? "DISABLED"
            : !GameContext.BuildablesModel.StorageBuilt ? "BUILD_STORAGE"
            : OnTheWay > 0 ? "ON_WAY"
            : "default";
        View.SetSwitch("SELECTED", ((SupplierErrand)Context!).Chosen == material);
        lblAmount.Text = Utils.FormatNumber(Owned);
        lblAmountOnWay.Text = Utils.FormatNumber(OnTheWay);
    }
}
