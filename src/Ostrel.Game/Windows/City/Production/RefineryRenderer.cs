/*
 * Draws one product row and reports a press on it by the product's id. Begin maps the buttons and
 * the events that call for a redraw; Draw then sets the view state first, because the inputs and
 * the produce button are decided by it. What is shared by the rows, such as the window's state and
 * the room taken, comes from the RefineryContext and not from the row.
 */
namespace Ostrel.Game.Windows;

/// <summary>One product of the machine shop: to start it, or to see what the next level makes of it.</summary>
public sealed class RefineryRenderer : Row<RefineryProductData>
{
    [Component] private Label lblLevel = null!, lblMaterial = null!, lblOutputAmount = null!, lblOutputAmountAdd = null!;
    [Component] private Label lblMat1 = null!, lblMat2 = null!, lblMat1Add = null!, lblMat2Add = null!, lblTime = null!, lblTimeAdd = null!;
    [Component] private Image imgMaterial = null!, imgMat1 = null!, imgMat2 = null!;
    [Component] private Button? btnProduce;
    [Component] private Button btnLocked = null!;

    private RefineryContext Shared => (RefineryContext)Context!;

    protected override void Begin(RefineryProductData row)
    {
        var machinery = GameContext.Definitions.GetDefinition(ObjectType.Building, Refinery.DefId);
        MapButton(btnProduce, () => Tell(row.CurrentProduct.Id));
        MapRefusal(btnProduce, () => TextHint.ShowAt(btnProduce!, Shared.State == RefineryState.MissingStorage ? TextHint.MissingStorageProduction : TextHint.StorageFullProduction));
        MapButton(btnLocked, () => TextHint.Explain(btnLocked, "SPNL004".Localized(DTOUtil.GetRequirementNameLoc(machinery), row.LevelLock)));
        MapListener(GameContext.GameValue, GameValueEvent.StorageCapacityChanged, Redraw);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
    }

    protected override void Draw(RefineryProductData row)
    {
        var product = row.CurrentProduct;
        // Outside Upgrade, or without a next product, the product is compared with itself, so each
        // difference below is 0.
        var next = (Shared.State == RefineryState.Upgrade ? row.NextProduct : null) ?? product;
        View.CurrentState = GetState(row);
        View.Fill(lblLevel, row.LevelLock);
        imgMaterial.Picture.ShowMaterial(product.MaterialDefId);
        lblMaterial.Text = Material.NameLoc(product.MaterialDefId).Localized();
        lblOutputAmount.Text = Utils.FormatNumber(product.Amount);
        ShowIncrease(lblOutputAmountAdd, next.Amount - product.Amount);
        lblTime.Text = Utils.CreateTimeString(0, product.Time);
        UpgradeComparison.ShowTimeChange(View, lblTimeAdd, next.Time - product.Time);
        ShowInput(0, imgMat1, lblMat1, lblMat1Add);
        ShowInput(1, imgMat2, lblMat2, lblMat2Add);
        // A short input leaves the button enabled, so that the press reaches the window, which
        // explains what is missing. Full or missing storage disables it.
        btnProduce?.Enabled = Shared.MayStart(product) || View.IsCurrentState("MISSING_MAT1") || View.IsCurrentState("MISSING_MAT2");

        void ShowInput(int index, Image icon, Label amount, Label increase)
        {
            // An input shows only where both levels have it, which also keeps the index into
            // next.Inputs below in range. A locked row shows none.
            var input = View.IsCurrentState("LOCKED") || index >= next.Inputs.Count ? null : product.Inputs.ElementAtOrDefault(index);
            PriceSlots.SetOneMatUI(input is null ? null : new PriceData(input.DefId, input.Amount), icon, amount);
            // Nothing can be started from these states, so the colour does not depend on the
            // stock.
            if (Shared.State != RefineryState.Production)
                amount.TextColor = Utils.MaterialsEnough;
            ShowIncrease(increase, input is null ? 0 : next.Inputs[index].Amount - input.Amount);
        }
    }

    /// <summary>
    /// The lock is checked before the shared state, so a locked row looks locked in each of them.
    /// At level 4 a lock of 5 gives UNLOCKED_NEXT_LEVEL and a lock of 6 gives LOCKED. After that
    /// the first match wins: full storage hides a short input, and when both inputs are short the
    /// second is named.
    /// </summary>
    private string GetState(RefineryProductData row)
    {
        if (row.LevelLock != RefineryProductData.Unlocked)
            return row.LevelLock - Shared.Level == 1 ? "UNLOCKED_NEXT_LEVEL" : "LOCKED";
        return Shared.State switch
        {
            RefineryState.MissingStorage => "MISSING_STORAGE",
            RefineryState.Upgrade => "UPGRADE",
            RefineryState.Info => "INFO",
            _ when Shared.LacksRoomFor(row.CurrentProduct) => "FULL_STORAGE",
            _ when row.CurrentProduct.Inputs is [_, var second, ..] && ProductionRules.IsShort(second) => "MISSING_MAT2",
            _ when row.CurrentProduct.Inputs is [var first, ..] && ProductionRules.IsShort(first) => "MISSING_MAT1",
            _ => "default",
        };
    }

    /// <summary>
    /// Only a rise is shown: from 20 to 25 the label gets 5, while no change or a drop hides it.
    /// </summary>
    private void ShowIncrease(Label label, int change)
    {
        label.Visible = change > 0;
        View.Fill(label, Utils.FormatNumber(change));
    }
}
