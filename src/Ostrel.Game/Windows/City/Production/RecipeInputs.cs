namespace Ostrel.Game.Windows;

/// <summary>What one batch of a recipe takes: the first two inputs, and whether the player has them.</summary>
public sealed class RecipeInputs(IView view) : ViewPart(view)
{
    [Component] private Label? lblProductName;
    [Component] private Label lblAmount1 = null!, lblAmount2 = null!;
    [Component] private Image imgMaterial1 = null!, imgMaterial2 = null!;
    [Component] private Button? btnStart, btnSource1, btnSource2;

    public Button? BtnStart => btnStart;

    /// <summary>Beside each input that is short: the way to more of it.</summary>
    public IReadOnlyList<Button?> SourceButtons => [btnSource1, btnSource2];

    /// <summary>All that the player lacks for a batch.</summary>
    public static IReadOnlyList<PriceData> FindShort(ProductionRecipe recipe) =>
        [.. recipe.Current.Input.Where(IsShort).Select(static input => new PriceData(input.DefId, input.Amount))];

    public void Show(ProductionRecipe recipe)
    {
        var inputs = recipe.Current.Input;
        lblProductName?.Text = Material.NameLoc(recipe.MaterialId).Localized();
        Show(inputs.ElementAtOrDefault(0), imgMaterial1, lblAmount1);
        Show(inputs.ElementAtOrDefault(1), imgMaterial2, lblAmount2);
        View.CurrentState = inputs is [var first, ..] && IsShort(first) ? "MAT1_MISSING" : "MAT1_OK";
        View.CurrentState = inputs is not [_, var second, ..] ? "NO_MAT2" : IsShort(second) ? "MAT2_MISSING" : "MAT2_OK";
    }

    private static bool IsShort(ProductionRecipeInputData input) => GameContext.MaterialModel.GetAmount(input.DefId) < input.Amount;

    private static void Show(ProductionRecipeInputData? input, Image icon, Label amount)
    {
        icon.Visible = amount.Visible = input is not null;
        if (input is null)
            return;
        icon.Picture.ShowMaterial(input.DefId);

        // The main display shows the basic materials; only of goods the player does not know how many he has.
        var owned = Material.IsCommodity(input.DefId) ? Utils.FormatNumber(GameContext.MaterialModel.GetAmount(input.DefId)) + "/" : "";
        amount.Text = owned + Utils.FormatNumber(input.Amount);
    }
}
