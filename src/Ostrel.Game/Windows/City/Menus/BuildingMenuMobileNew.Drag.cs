using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <content>A recipe is dragged from its list onto the building or the queue, and so joins the queue.</content>
public sealed partial class BuildingMenuMobileNew
{
    /// <summary>The picture at the release spot grows by this while the goods are over it.</summary>
    private const double OverScale = 2;

    /// <summary>The goods float above the finger, and what they need beside them.</summary>
    private const int DragLift = 180;
    private const int RequirementShift = 350;

    [Component] private Image imgDraggedMaterial = null!, imgReleaseMaterial = null!;
    [Component] private NestedView nvRecipeRequirement = null!;

    private ProductionRecipe _draggedRecipe = null!;
    private bool _dragging;
    private (double Width, double Height) _defaultRelease;

    /// <summary>The goods float above the pointer, and on a narrow screen the building reaches under the recipes: nothing is let go among those.</summary>
    private bool OverlapingReleaseSpot => !IsAmongRecipes && (IsOver(grpBuilding) || IsOver(scrQueue));

    private bool IsAmongRecipes => grpRecipePanel.Covers(Root.X + Pointer.X, Root.Y + Pointer.Y);

    private bool IsOver(IBaseControl area) => Overlaps(imgDraggedMaterial, area.X, area.Y, area.Width, area.Height);

    private void StartRecipes()
    {
        _defaultRelease = (imgReleaseMaterial.Width, imgReleaseMaterial.Height);
        MapSignal(_recipeSignal, index => OnRecipeSignal(_recipes[(int)index!]));
        MapListener(GameContext.BuildablesModel, BuildablesModelEvent.ProductionRecipeUpgraded, OnProductionRecipeUpgraded);
    }

    private void OnRecipeSignal(ProductionRecipeRendererMobile row)
    {
        _draggedRecipe = row.Item;
        UpdateRecipeOverlay(row);
        imgDraggedMaterial.Picture.ShowMaterial(_draggedRecipe.MaterialId);
        imgReleaseMaterial.Picture.ShowMaterial(_draggedRecipe.MaterialId);
        new RecipeInputs(nvRecipeRequirement).Show(_draggedRecipe);
        MapTicker(OnInputMaterialDragged);
        MapSignal(GameContext.NativeStage.OnMouseUp, OnInputMaterialDragStop);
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
        if (!_dragging)
            SetDragging(true);
        var pointer = Pointer;
        imgDraggedMaterial.X = pointer.X - imgDraggedMaterial.Width * 0.5;
        imgDraggedMaterial.Y = pointer.Y - imgDraggedMaterial.Height * 0.5 - DragLift;
        (nvRecipeRequirement.X, nvRecipeRequirement.Y) = (imgDraggedMaterial.X + RequirementShift, imgDraggedMaterial.Y);
        var scale = OverlapingReleaseSpot ? OverScale : 1;
        (imgReleaseMaterial.Width, imgReleaseMaterial.Height) = (_defaultRelease.Width * scale, _defaultRelease.Height * scale);
    }

    private void SetDragging(bool dragging)
    {
        DisposeHand();
        _dragging = nvRecipeRequirement.Visible = imgReleaseMaterial.Visible = imgDraggedMaterial.Visible = dragging;
    }

    private void OnInputMaterialDragStop(int stageX, int stageY)
    {
        UpdateRecipeOverlay(null);
        UnmapTicker(OnInputMaterialDragged);
        UnmapSignal(GameContext.NativeStage.OnMouseUp, OnInputMaterialDragStop);
        var wasDropped = _dragging && OverlapingReleaseSpot;
        SetDragging(false);
        if (!wasDropped)
            return;
        var production = new AddProductionToQueueCommand(Building.ObjectId, _draggedRecipe);
        if (!production.IsAllowed)
        {
            if (RecipeInputs.AnyIsShort(_draggedRecipe))
                Hint("RECIPE_SHORT", RecipeInputs.WhatIsShort(_draggedRecipe));
            else
                Hint(TextHint.ProductionQueueFull);
            return;
        }
        Hint(TextHint.ProductionRecipeStarted);
        HandleNotBuilding();
        HoldCamera(true);
        PlayFx(ProductionRules.StartSound(_draggedRecipe.MaterialId) ?? FxKey.ProductionStartedMechanical);
        production.Execute();
    }

    private void OnProductionRecipeUpgraded(BuildablesModelEvent upgraded)
    {
        Hint(TextHint.ProductionRecipeUpgraded);
        Redraw();
    }

    private void Hint(string code, params IReadOnlyList<object?> values) => TextHint.ShowAt(Building.Bounds, UILayerType.BuildingMenuLayer, code, values);
}
