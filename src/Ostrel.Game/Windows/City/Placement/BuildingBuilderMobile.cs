using Devari2D;
using Ostrel.Game.Commands;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Scenes;
using Ostrel.Game.Services;

namespace Ostrel.Game.Windows;

/// <summary>The held building stays where it is until the player presses on it, and follows the pointer from tile to tile until he lets go.</summary>
public sealed class BuildingBuilderMobile : BuildingBuilderBase
{
    private readonly CityScreen _cityScreen = GameContext.CityScreen!;
    private readonly BuildablesModel _buildablesModel = GameContext.BuildablesModel;

    /// <summary>Where the building stood when it was taken in hand.</summary>
    private (int TileX, int TileY, double IsoX, double IsoY) _home;

    /// <summary>From the pointer to the building's own point, so that it stays gripped where it was pressed.</summary>
    private GPoint _dragOffset;

    public override bool WasMoved => Building is { IsOnGrid: true } building && (building.IsoX != _home.IsoX || building.IsoY != _home.IsoY);

    private GPoint Pointer => _cityScreen.GetIsoPosition(GameContext.NativeStage.StageX, GameContext.NativeStage.StageY);

    public override void StartPlacement(BuildingModel building)
    {
        if (building == Building)
            return;
        base.StartPlacement(building);
        if (!building.IsOnGrid)
        {
            FinishPlacement();
            return;
        }
        _home = (building.TileX, building.TileY, building.IsoX, building.IsoY);
        PutBack(building);
    }

    public override void FinishPlacement()
    {
        if (Building is not { } building)
            return;
        SetDown(building);
        if (building.IsNew)
            new NewBuildingPlacementCommand(building).Execute();
        else
            new MoveBuildingPlacementCommand(building).Execute();
        SetNotBuilding(oneFrameDelay: false);
    }

    public override void CancelPlacement()
    {
        if (Building is not { } building)
            return;
        SetDown(building);
        if (building.IsNew)
            _buildablesModel.CancelBuildingPlacement(building);
        else
            PutBack(building);
        SetNotBuilding(oneFrameDelay: false);
    }

    public override void OnMouseDown(IInteractable? interactable)
    {
        if (Building is not { } building || interactable != building)
            return;
        IsDragging = _cityScreen.CameraLock = true;
        _buildablesModel.ShowUnlockedBuildareaGrid(true);
        MapTicker(UpdateBuilder);
        _dragOffset = new GPoint(building.IsoX - Pointer.X, building.IsoY - Pointer.Y);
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

    private void PutBack(BuildingModel building) =>
        _buildablesModel.SetPosition(building, _home.TileX, _home.TileY, _home.IsoX, _home.IsoY, updateCollision: false);

    private void UpdateBuilder(double deltaTime)
    {
        if (Building is not { } building)
            return;
        var (grid, pointer) = (GameContext.GridSettings, Pointer);
        // The building's point is the corner of a tile: a rounding error must not push it into the next one.
        const double inward = 0.01;
        var tile = Utils.IsoToTwoD(
            pointer.X + _dragOffset.X, pointer.Y + _dragOffset.Y - inward, grid.TileWidthHalf, grid.TileHeightHalf, grid.OffsetX, grid.OffsetY);
        _buildablesModel.SetPosition(building, (int)Math.Floor(tile.X), (int)Math.Floor(tile.Y), updateCollision: true);
    }
}
