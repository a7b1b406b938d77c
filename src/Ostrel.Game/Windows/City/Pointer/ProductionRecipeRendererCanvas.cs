/*
 * Draws a recipe as open or locked and answers clicks: an open one tells its index, a locked one
 * only explains the level it needs. RecipeFactory applies the same IsLocked when it chooses and
 * highlights.
 */
namespace Ostrel.Game.Windows;

/// <summary>One recipe in the plain window of a factory. A click tells its index.</summary>
public sealed class ProductionRecipeRendererCanvas : Row<ProductionRecipe>
{
    [Component] private Button btnSelect = null!;
    [Component] private Image imgMaterial = null!;
    [Component] private Label lblAmount = null!;
    [Component] private Label? lblProductLocked;

    /// <summary>
    /// Only a recipe at level 1 can be locked: if it needs player level 10, it is closed at 9 and
    /// open at 10. From level 2 on, the player's level no longer counts.
    /// </summary>
    public static bool IsLocked(ProductionRecipe recipe) => recipe.CurrentLevel == 1 && GameContext.PlayerModel.Level < recipe.Current.PlayerLevel;

    protected override void Begin(ProductionRecipe recipe) => MapSignal(btnSelect.OnMouseUp, () =>
    {
        if (IsLocked(recipe))
            TextHint.ExplainLevel(btnSelect, recipe.Current.PlayerLevel);
        else
            Tell(Index);
    });

    protected override void Draw(ProductionRecipe recipe)
    {
        View.CurrentState = IsLocked(recipe) ? "PRODUCT_LOCKED" : "default";
        imgMaterial.Picture.ShowMaterial(recipe.MaterialId);
        lblAmount.Text = Utils.FormatNumber(recipe.Current.Amount);
        View.Fill(lblProductLocked, recipe.Current.PlayerLevel);
    }
}
