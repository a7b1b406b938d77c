/*
 * Compares a recipe's current level with its next one and lets the player buy the step. Begin
 * writes the comparison once; Draw runs again when materials change and renews only the price rows
 * and the button. Both Draw and the button's handler ask a fresh Upgrade command, so the answer
 * follows the current state.
 */
namespace Ostrel.Game.Windows;

/// <summary>What the next level of a recipe makes and needs, and its price.</summary>
public sealed class ProductionRecipeUpgrade : Window<ProductionRecipe>
{
    private const int CostRows = 3;

    private readonly PriceCards _price = new();

    [Component] private Label lblTitle = null!, lblProductName = null!, lblProductLevel = null!, lblProduct = null!, lblProductAdd = null!;
    [Component] private Label lblCost1 = null!, lblCost1Add = null!, lblCost2 = null!, lblCost2Add = null!;
    [Component] private Image imgProductBig = null!, imgProduct = null!, imgCost1 = null!, imgCost2 = null!;
    [Component] private Button btnUpgrade = null!;

    public ProductionRecipeUpgrade()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(_price);
    }

    private UpgradeProductionRecipeCommand Upgrade => new(Data);

    protected override void Begin(ProductionRecipe recipe)
    {
        imgProductBig.Picture.ShowMaterial(recipe.MaterialId);
        imgProduct.Picture.ShowMaterial(recipe.MaterialId);
        lblProductName.Text = Material.NameLoc(recipe.MaterialId).Localized();
        View.Fill(lblProductLevel, recipe.CurrentLevel);
        View.Fill(lblTitle, recipe.CurrentLevel + 1);
        var current = recipe.Current;
        // At the top level the recipe is compared with itself, so that each difference is 0.
        var next = recipe.Next ?? current;
        Compare(lblProduct, lblProductAdd, current.Amount, next.Amount);
        View.CurrentState = current.Input.Count > 1 ? "TWO_INPUTS" : "ONE_INPUT";
        ShowInput(0, imgCost1, lblCost1, lblCost1Add);
        ShowInput(1, imgCost2, lblCost2, lblCost2Add);
        MapButton(btnUpgrade, OnBtnUpgrade);
        MapRefusal(btnUpgrade, () => TextHint.Explain(btnUpgrade, next.PlayerLevel > GameContext.PlayerModel.Level ? "SPUB019".Localized(next.PlayerLevel) : ""));
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);

        void ShowInput(int index, Image icon, Label amount, Label increase)
        {
            // A recipe with one input leaves the second pair of controls untouched; the ONE_INPUT
            // state is set for that case.
            if (current.Input.ElementAtOrDefault(index) is not { } input)
                return;
            icon.Picture.ShowMaterial(input.DefId);
            // An input that the next level no longer lists is compared with its own amount, giving
            // no increase.
            Compare(amount, increase, input.Amount, next.Input.ElementAtOrDefault(index)?.Amount ?? input.Amount);
        }
    }

    protected override void Draw(ProductionRecipe recipe)
    {
        var price = recipe.Next?.Price ?? [];
        for (var row = 1; row <= CostRows; row++)
        {
            var part = price.ElementAtOrDefault(row - 1);
            // Rows count from 1 and the price from 0. Each part is tested alone, so a row tells
            // whether that material suffices, not whether the whole price does: a missing second
            // part gives MISSING_MAT_2, and a price of two parts gives NO_MAT_3.
            View.CurrentState = (part is null ? "NO_MAT_" : GameContext.MaterialModel.CanAfford([part]) ? "MAT_" : "MISSING_MAT_") + row;
        }
        _price.Show(price);
        btnUpgrade.Enabled = Upgrade.IsAllowed;
    }

    /// <summary>
    /// The second label gets the difference, not the new total: 20 now and 25 next pass 5 to
    /// Increase.
    /// </summary>
    private static void Compare(Label amount, Label increase, int now, int next)
    {
        amount.Text = Utils.FormatNumber(now);
        increase.Text = UpgradeComparison.Increase(next - now);
    }

    private void OnBtnUpgrade()
    {
        PlayFx(FxKey.UiClicked);
        // Asked again at the press, as the state may have changed since the last Draw; if refused,
        // the window stays open.
        if (!Upgrade.IsAllowed)
            return;
        Upgrade.Execute();
        Close();
    }
}
