/*
 * Shows one recipe at its current level and reports the pointer through Tell. Begin wires the
 * buttons and sends the row itself with each RecipePointing, so that the receiver can act on it,
 * for instance through SetMaterialVisibility. Draw derives the locks by comparing the player's
 * level with those that the current and the next recipe level ask for.
 */
namespace Ostrel.Game.Windows;

/// <param name="IsPressed">False while the pointer only rests there.</param>
public sealed record RecipePointing(ProductionRecipeRendererMobile Row, bool IsPressed);

/// <summary>One recipe in the menu of its factory. It tells where the pointer is, and the menu shows what the recipe takes and drags it.</summary>
public sealed class ProductionRecipeRendererMobile : Row<ProductionRecipe>
{
    [Component] private Button btnUpgrade = null!, btnProduce = null!;
    [Component] private Image imgMaterial = null!;
    [Component] private Label lblName = null!, lblProductLevel = null!, lblAmount = null!, lblTime = null!;
    [Component] private Label lblProductLocked = null!, lblUpgradeLocked = null!;

    public void SetMaterialVisibility(bool visible) => imgMaterial.Visible = visible;

    protected override void Begin(ProductionRecipe recipe)
    {
        MapButton(btnUpgrade, OnBtnUpgrade);
        MapRefusal(btnProduce, () => TextHint.ExplainLevel(btnProduce, recipe.Current.PlayerLevel));
        MapSignal(btnProduce.OnMouseOver, () => Tell(new RecipePointing(this, IsPressed: false)));
        MapSignal(btnProduce.OnMouseDown, () => Tell(new RecipePointing(this, IsPressed: true)));
    }

    protected override void Draw(ProductionRecipe recipe)
    {
        var (current, next, level) = (recipe.Current, recipe.Next, GameContext.PlayerModel.Level);
        var isLocked = level < current.PlayerLevel;
        imgMaterial.Picture.ShowMaterial(recipe.MaterialId);
        lblName.Text = Material.NameLoc(recipe.MaterialId).Localized();
        lblProductLevel.Text = UIText.Of(recipe.CurrentLevel);
        lblAmount.Text = Utils.FormatNumber(current.Amount);
        lblTime.Text = Utils.CreateTimeString(0, recipe.Duration);
        // The four assignments in a row rely on each leaving the effect of the others in place.
        View.CurrentState = isLocked && recipe.CurrentLevel == 1 ? "PRODUCT_LOCKED" : "default";
        // At the top level next is null and the comparison is false, which leads to MAX_UPGRADE
        // unless the recipe is locked. For a player at level 5, a next level asking 7 is locked
        // and one asking 5 is not.
        View.CurrentState = isLocked || level < next?.PlayerLevel ? "UPGRADE_LOCKED" : next is null ? "MAX_UPGRADE" : "NO_UPGRADE_LOCK";
        View.CurrentState = isLocked ? "DESATURATE" : "SATURATE";
        // The factory's last recipe gets no shadow: of three, indexes 0 and 1 have it. An unknown
        // building makes the comparison with null false, hence NO_SHADOW.
        View.CurrentState = Index < GameContext.BuildablesModel.GetBuilding(recipe.BuildingInstId)?.Definition.RecipeIds.Count - 1 ? "SHADOW" : "NO_SHADOW";
        View.Fill(lblProductLocked, current.PlayerLevel);
        View.Fill(lblUpgradeLocked, (isLocked ? current : next)?.PlayerLevel);
        btnProduce.Enabled = !isLocked;
    }

    private void OnBtnUpgrade()
    {
        PlayFx(FxKey.UiClicked);
        GameContext.UI.Show(UIView.ProductionRecipeUpgrade, UILayerType.Window, Item);
    }
}
