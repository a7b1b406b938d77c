using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>The held building stays where it is until the player presses on it, and follows the pointer from tile to tile until he lets go.</summary>
public sealed class BuildingBuilderMobile : BuildingBuilderBase
{
    private readonly CityScreen _cityScreen = GameContext.CityScreen!;
    private readonly BuildablesModel _buildablesModel = GameContext.BuildablesModel;

    /// <summary>From the pointer to the middle of the building's front tile, so that it stays gripped where it was pressed.</summary>
    private GPoint _dragOffset;

    public override bool WasMoved => Building is { IsOnGrid: true } building && (building.IsoX != Home.IsoX || building.IsoY != Home.IsoY);

    public override void StartPlacement(BuildingModel building)
    {
        if (building != Building)
            base.StartPlacement(building);
    }

    public override void FinishPlacement()
    {
        if (Building is not { } building)
            return;
        SetDown(building);
        Settle(building);
        SetNotBuilding(oneFrameDelay: false);
    }

    public override void CancelPlacement()
    {
        if (Building is not { } building)
            return;
        SetDown(building);
        Undo(building);
        SetNotBuilding(oneFrameDelay: false);
    }

    public override void OnMouseDown(IInteractable? interactable)
    {
        if (Building is not { } building || interactable != building)
            return;
        IsDragging = _cityScreen.CameraLock = true;
        _buildablesModel.ShowUnlockedBuildareaGrid(true);
        MapTicker(UpdateBuilder);

        // Measured to the tile's corner, the least tremble of a click would push the building into the next tile.
        _dragOffset = new GPoint(building.IsoX - Pointer.X, building.IsoY - GameContext.GridSettings.TileHeightHalf - Pointer.Y);
    }

    public override void OnMouseUp(IInteractable? interactable)
    {
        if (!IsDragging)
            return;
        EndDrag();
        // Red stays as a warning; green has said all it had to.
        if (Building is { CollisionType: BuildingModel.NotColliding } building)
            building.CollisionType = BuildingModel.NoneCollision;
    }

    private void EndDrag()
    {
        if (IsDragging)
            _buildablesModel.ShowUnlockedBuildareaGrid(false);
        IsDragging = _cityScreen.CameraLock = false;
        UnmapTicker(UpdateBuilder);
    }

    private void SetDown(BuildingModel building)
    {
        PlayFx(FxKey.BuildingPlaced);
        EndDrag();
        building.CollisionType = BuildingModel.NoneCollision;
    }

    private void UpdateBuilder(double deltaTime) => SnapTo(new GPoint(Pointer.X + _dragOffset.X, Pointer.Y + _dragOffset.Y));
}
