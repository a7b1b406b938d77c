namespace Ostrel.Game.Windows;

/// <content>
/// A recipe at which the pointer rests shows what it takes, and a button that starts it. Dragged onto the building or the queue, it
/// starts as well.
/// </content>
public sealed partial class BuildingMenuMobileNew
{
    /// <summary>The picture at the release spot grows by this while the goods are over it.</summary>
    private const double OverScale = 2;

    /// <summary>The goods float above a finger, which would hide them, and what they need beside them.</summary>
    private const int DragLift = 180;
    private const int RequirementShift = 350;

    [Component] private Image imgDraggedMaterial = null!, imgReleaseMaterial = null!;
    [Component] private NestedView nvRecipeRequirement = null!;

    private RecipeInputs _inputs = null!;

    /// <summary>At which the pointer was last, or which it holds.</summary>
    private ProductionRecipeRendererMobile? _chosen;
    private bool _isHeld;
    private bool _dragging;
    private (int X, int Y) _startDrag;
    private (double Width, double Height) _defaultRelease;

    /// <summary>On a narrow screen the building reaches under the recipes: nothing is let go among those.</summary>
    private bool OverlapingReleaseSpot => !IsPointedAt(grpRecipePanel) && (IsOver(grpBuilding) || IsOver(scrQueue));

    private AddProductionToQueueCommand Production => new(Building.ObjectId, _chosen!.Item);

    private bool IsPointedAt(IBaseControl area) => area.Visible && area.Covers(Root.X + Pointer.X, Root.Y + Pointer.Y);

    private bool IsOver(IBaseControl area) => Overlaps(imgDraggedMaterial, area.X, area.Y, area.Width, area.Height);

    private void StartRecipes()
    {
        _defaultRelease = (imgReleaseMaterial.Width, imgReleaseMaterial.Height);
        _inputs = new RecipeInputs(nvRecipeRequirement);
        MapSignal(_recipeSignal, told => OnRecipeSignal((RecipePointing)told!));
        MapButton(_inputs.BtnStart, OnProduction);
        foreach (var (index, button) in _inputs.SourceButtons.Index())
            MapButton(button, () => MaterialSource.Explain(_chosen!.Item.Current.Input[index].DefId));
        MapListener(GameContext.BuildablesModel, BuildablesModelEvent.ProductionRecipeUpgraded, OnProductionRecipeUpgraded);
    }

    private void OnRecipeSignal(RecipePointing pointing)
    {
        if (_isHeld)
            return;
        (_chosen, _isHeld) = (pointing.Row, pointing.IsPressed);
        nvRecipeRequirement.Visible = true;
        ShowRequirement();
        MapTicker(HideRequirement);
        if (!_isHeld)
            return;
        DisposeHand();
        var stage = GameContext.NativeStage;
        _startDrag = (stage.StageX, stage.StageY);
        MapTicker(OnInputMaterialDragged);
        MapSignal(stage.OnMouseUp, OnInputMaterialDragStop);
    }

    /// <summary>Beside its recipe, or beside the goods that are dragged.</summary>
    private void ShowRequirement()
    {
        if (!nvRecipeRequirement.Visible)
            return;
        _inputs.Show(_chosen!.Item);
        nvRecipeRequirement.CurrentState = !_dragging && Production.IsAllowed ? "START" : "NO_START";
        if (_dragging)
            return;
        var (card, height) = (_chosen.View.Root!, nvRecipeRequirement.Height);
        var middle = card.LocalToGlobal(default).Y - Root.Y + card.Height / 2;
        nvRecipeRequirement.X = grpRecipePanel.X + grpRecipePanel.Width;
        var top = GameContext.UI.FreeArea.Y;
        nvRecipeRequirement.Y = Math.Clamp(middle - height / 2, top, Math.Max(top, Root.Height - height));
    }

    /// <summary>The pointer has left the recipes, and what stands beside them, or a window has come between.</summary>
    private void HideRequirement(double deltaTime)
    {
        if (_dragging || (!GameContext.UI.IsUnderModal(Id) && (IsPointedAt(grpRecipePanel) || IsPointedAt(nvRecipeRequirement))))
            return;
        nvRecipeRequirement.Visible = false;
        UnmapTicker(HideRequirement);
    }

    private void UpdateRecipeOverlay(ProductionRecipeRendererMobile? dragged)
    {
        for (var index = 0; index < _recipes.Count; index++)
        {
            var row = _recipes[index];
            row.View.CurrentState = dragged is null || row == dragged ? "NO_OVERLAY" : "OVERLAY";
            row.SetMaterialVisibility(row != dragged);
        }
    }

    private void OnInputMaterialDragged(double deltaTime)
    {
        var stage = GameContext.NativeStage;
        if (!_dragging)
        {
            if (Math.Max(Math.Abs(stage.StageX - _startDrag.X), Math.Abs(stage.StageY - _startDrag.Y)) <= GameContext.ScreenInteraction.DragTolerance)
                return;
            SetDragging(true);
        }
        var pointer = Pointer;
        imgDraggedMaterial.X = pointer.X - imgDraggedMaterial.Width * 0.5;
        imgDraggedMaterial.Y = pointer.Y - imgDraggedMaterial.Height * 0.5 - (stage.PointerIsTouch ? DragLift : 0);
        nvRecipeRequirement.X = imgDraggedMaterial.X + RequirementShift;
        nvRecipeRequirement.Y = Math.Min(imgDraggedMaterial.Y, Root.Height - nvRecipeRequirement.Height);
        var scale = OverlapingReleaseSpot ? OverScale : 1;
        (imgReleaseMaterial.Width, imgReleaseMaterial.Height) = (_defaultRelease.Width * scale, _defaultRelease.Height * scale);
    }

    private void SetDragging(bool dragging)
    {
        _dragging = nvRecipeRequirement.Visible = imgReleaseMaterial.Visible = imgDraggedMaterial.Visible = dragging;
        UpdateRecipeOverlay(dragging ? _chosen : null);
        imgDraggedMaterial.Picture.ShowMaterial(_chosen!.Item.MaterialId);
        imgReleaseMaterial.Picture.ShowMaterial(_chosen.Item.MaterialId);
        ShowRequirement();
    }

    private void OnInputMaterialDragStop(int stageX, int stageY)
    {
        UnmapTicker(OnInputMaterialDragged);
        UnmapSignal(GameContext.NativeStage.OnMouseUp, OnInputMaterialDragStop);
        _isHeld = false;
        var isPressLost = Engine.Instance.ClickGuard.IsPressLost;
        if (!_dragging)
        {
            if (!isPressLost)
                SayObstacle();
            return;
        }
        var wasDropped = OverlapingReleaseSpot && !isPressLost;
        SetDragging(false);
        if (wasDropped)
            OnProduction();
    }

    /// <summary>A click on a recipe costs nothing: its upgrade is too near for that.</summary>
    /// <returns>False: the recipe can be started.</returns>
    private bool SayObstacle()
    {
        if (Production.IsAllowed)
            return false;
        if (RecipeInputs.FindShort(_chosen!.Item) is [_, ..] missing)
            MaterialSource.Explain(missing);
        else
            Hint(TextHint.ProductionQueueFull);
        return true;
    }

    private void OnProduction()
    {
        if (SayObstacle())
            return;
        var production = Production;
        Hint(TextHint.ProductionRecipeStarted);
        HandleNotBuilding();
        HoldCamera(true);
        PlayFx(ProductionRules.StartSound(_chosen!.Item.MaterialId) ?? FxKey.ProductionStartedMechanical);
        production.Execute();
        GameContext.BuildablesModel.HasStartedRecipe = true;
    }

    private void OnProductionRecipeUpgraded(BuildablesModelEvent upgraded)
    {
        Hint(TextHint.ProductionRecipeUpgraded);
        Redraw();
    }

    /// <summary>Over the queue: over the building it would lie on what stands beside the recipes.</summary>
    private void Hint(string code) => TextHint.ShowAt(grpQueuePanel, code, UILayerType.BuildingMenuHint);
}
