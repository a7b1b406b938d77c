/*
 * Shows a factory's queue and recipes, and lets the player pick, start and upgrade one. A click on
 * a row comes through _recipeSignal to Choose, which stores the index and redraws; Draw and the
 * buttons read Chosen back from that index. Changes to the queue, the recipes or the materials
 * lead to the same Draw, which needs the lists that Begin sets up.
 */
namespace Ostrel.Game.Windows;

/// <param name="MaterialId">Chooses the recipe that makes it; 0 keeps the one that was chosen last.</param>
public sealed record RecipeFactoryData(BuildingModel Building, int MaterialId = 0);

/// <summary>A factory with recipes as a plain window, in which a recipe is chosen and started by buttons. No view id leads to it.</summary>
public sealed class RecipeFactory : Window<RecipeFactoryData>
{
    private readonly UISignal1<object?> _recipeSignal = new();

    [Component] private Label lblTitle = null!, lblName = null!, lblProductLevel = null!, lblUpgradeNote = null!, lblTime = null!, lblAmount = null!;
    [Component] private Image imgMaterial = null!, imgMaterialProduction = null!;
    [Component] private Button btnUpgrade = null!, btnProduce = null!;
    [Component] private Scroller scrRecipes = null!, scrQueue = null!;

    private ScrollerRows<ProductionRecipeRendererCanvas, ProductionRecipe> _rows = null!;
    private ScrollerRows<ProductionQueueRendererCanvas, QueuePlace> _places = null!;
    private List<ProductionRecipe> _recipes = [];

    public RecipeFactory() => AddTrait(KeyboardTrait.CloseStatic());

    /// <summary>For each kind of building, the index of the recipe that was chosen last.</summary>
    private static Dictionary<int, int> SelectedRecipes => ProgramMemory.Of<Memory>().SelectedRecipes;

    /// <summary>
    /// Without a stored index this is the first recipe, even a locked one; it is null when the
    /// index lies outside the list, as when there are no recipes.
    /// </summary>
    private ProductionRecipe? Chosen => _recipes.ElementAtOrDefault(SelectedRecipes.GetValueOrDefault(Data.Building.DefId));

    /// <summary>
    /// Built anew at each read, so IsAllowed is judged for the present choice. Read it only after
    /// Chosen was found not to be null.
    /// </summary>
    private AddProductionToQueueCommand Production => new(Data.Building.ObjectId, Chosen!);

    protected override void Begin(RecipeFactoryData data)
    {
        var city = GameContext.BuildablesModel;
        lblTitle.Text = data.Building.NameLoc.Localized();
        // Stored indexes count in this list, from which OfType has dropped whatever is not a
        // ProductionRecipe.
        _recipes = [.. city.GetRecipes(data.Building.Definition.RecipeIds).OfType<ProductionRecipe>()];
        _rows = Own(new ScrollerRows<ProductionRecipeRendererCanvas, ProductionRecipe>(scrRecipes, static _ => "productionRecipeChoice", _recipeSignal));
        _places = Own(new ScrollerRows<ProductionQueueRendererCanvas, QueuePlace>(scrQueue, QueuePlace.LayoutAt));
        MapSignal(_recipeSignal, index => Choose((int)index!));
        MapButton(btnProduce, OnBtnProduce);
        MapButton(btnUpgrade, OnBtnUpgrade);
        foreach (var change in QueuePlace.Changes)
            MapListener(city, change, Redraw);
        MapListener(city, BuildablesModelEvent.ProductionRecipeUpgraded, Redraw);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        // Stands last because it can cause a redraw, which needs both lists. A material that no
        // recipe makes gives -1, which Choose ignores, so the last choice stands.
        Choose(_recipes.FindIndex(recipe => recipe.MaterialId == data.MaterialId));
    }

    protected override void Draw(RecipeFactoryData data)
    {
        _places.Show(QueuePlace.Of(data.Building));
        scrQueue.Width = Math.Ceiling(_places.Extent + _places.Count * _places.Gap);
        _rows.Show(_recipes);
        if (Chosen is not { } recipe)
            return;
        // Must follow Show, because a row's own Draw sets its state to "default" and would wipe
        // out the mark. Row and recipe share one index.
        if (!ProductionRecipeRendererCanvas.IsLocked(recipe))
            _rows[_recipes.IndexOf(recipe)].View.CurrentState = "SELECTED";
        imgMaterial.Picture.ShowMaterial(recipe.MaterialId);
        imgMaterialProduction.Picture.ShowMaterial(recipe.MaterialId);
        lblName.Text = Material.NameLoc(recipe.MaterialId).Localized();
        View.Fill(lblProductLevel, recipe.CurrentLevel);
        lblTime.Text = Utils.CreateTimeString(0, recipe.Duration);
        lblAmount.Text = Utils.FormatNumber(recipe.Current.Amount);
        new RecipeInputs(View).Show(recipe);
        View.CurrentState = GameContext.BuildablesModel.GetProductionQueue(data.Building.ObjectId) is { IsOutOfSlots: false } ? "QUEUE_OK" : "QUEUE_FULL";
        // If the next level needs player level 12, a player at 11 gets UPGRADE_LOCKED and one at
        // 12 "default".
        View.CurrentState = recipe.Next is not { } next ? "MAX_UPGRADE" : GameContext.PlayerModel.Level < next.PlayerLevel ? "UPGRADE_LOCKED" : "default";
        View.Fill(lblUpgradeNote, recipe.Next?.PlayerLevel);
        btnProduce.Enabled = Production.IsAllowed;
    }

    /// <summary>
    /// An index outside the list or a locked recipe leaves the stored choice as it was, without a
    /// redraw.
    /// </summary>
    private void Choose(int index)
    {
        if (_recipes.ElementAtOrDefault(index) is not { } recipe || ProductionRecipeRendererCanvas.IsLocked(recipe))
            return;
        SelectedRecipes[Data.Building.DefId] = index;
        Redraw();
    }

    private void OnBtnProduce()
    {
        if (Chosen is not null && Production.IsAllowed)
            Production.Execute();
    }

    private void OnBtnUpgrade()
    {
        PlayFx(FxKey.UiClicked);
        if (Chosen is { } recipe)
            GameContext.UI.Show(UIView.ProductionRecipeUpgrade, UILayerType.Window2, recipe);
    }

    /// <summary>
    /// Held through ProgramMemory and not by the window, so that another window of this kind finds
    /// the same choices.
    /// </summary>
    private sealed class Memory
    {
        public Dictionary<int, int> SelectedRecipes { get; } = [];
    }
}
