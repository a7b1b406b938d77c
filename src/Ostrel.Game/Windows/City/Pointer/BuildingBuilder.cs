namespace Ostrel.Game.Windows;

/// <summary>The held building follows the pointer without a press, and a click puts it down. No view id leads to it.</summary>
public sealed class BuildingBuilder : BuildingBuilderBase
{
    public override void StartPlacement(BuildingModel building)
    {
        base.StartPlacement(building);
        if (Building != building || !building.IsOnGrid)
            return;
        GameContext.BuildablesModel.ShowUnlockedBuildareaGrid(true);
        MapTicker(UpdateBuilder);
    }

    // Both let go a frame later, so that the click which ends the placement is not also a tap on the building.
    public override void FinishPlacement()
    {
        if (Building is not { } building)
            return;
        SetDown(building);
        SetNotBuilding(oneFrameDelay: true);
        Settle(building);
    }

    public override void CancelPlacement()
    {
        if (Building is not { } building)
            return;
        SetDown(building);
        Undo(building);
        SetNotBuilding(oneFrameDelay: true);
    }

    public override void OnMouseDown(IInteractable? interactable)
    {
    }

    public override void OnMouseUp(IInteractable? interactable)
    {
        if (Building?.CollisionType != BuildingModel.Colliding)
            FinishPlacement();
    }

    public void OnCancel() => CancelPlacement();

    private void SetDown(BuildingModel building)
    {
        PlayFx(FxKey.BuildingPlaced);
        GameContext.BuildablesModel.ShowUnlockedBuildareaGrid(false);
        UnmapTicker(UpdateBuilder);
        building.CollisionType = BuildingModel.NoneCollision;
    }

    private void UpdateBuilder(double deltaTime) => SnapTo(Pointer);
}
