namespace Ostrel.Game.Windows;

/// <summary>Holds the one building that is being placed or moved. Whether a spot is allowed, the building knows.</summary>
public abstract class BuildingBuilderBase : BaseViewController
{
    /// <summary>Null while nothing is placed.</summary>
    public BuildingModel? Building { get; private set; }

    public virtual bool WasMoved => false;

    /// <summary>The building hangs on the pointer until the button is released.</summary>
    public bool IsDragging
    {
        get;
        protected set
        {
            if (field == value)
                return;
            field = value;
            GameContext.SharedDispatcher.PlacementDragged.Dispatch();
        }
    }

    /// <summary>Where the building stood when it was taken in hand.</summary>
    protected (int TileX, int TileY, double IsoX, double IsoY) Home { get; private set; }

    /// <summary>In the city.</summary>
    protected static GPoint Pointer => GameContext.CityScreen!.GetIsoPosition(GameContext.NativeStage.StageX, GameContext.NativeStage.StageY);

    /// <summary>A building off the grid has only one place, and is put there at once.</summary>
    public virtual void StartPlacement(BuildingModel building)
    {
        Building = building;
        Home = (building.TileX, building.TileY, building.IsoX, building.IsoY);
        GameContext.SharedDispatcher.PlacementStarted.Dispatch();
        if (building.IsOnGrid)
            PutBack(building);
        else
            FinishPlacement();
    }

    /// <summary>Buys a new building where it stands, or reports the move of an old one.</summary>
    public abstract void FinishPlacement();

    /// <summary>A new building goes again; a moved one returns to its place.</summary>
    public abstract void CancelPlacement();

    public abstract void OnMouseDown(IInteractable? interactable);

    public abstract void OnMouseUp(IInteractable? interactable);

    /// <summary>Lets go of the building as it is.</summary>
    public void SetNotBuilding(bool oneFrameDelay)
    {
        if (Building is null)
            return;
        if (oneFrameDelay)
            SynchronizedTime.NextFrame(SetBuildingAsNull);
        else
            SetBuildingAsNull();
    }

    /// <summary>Leaving the city must not leave a building unpaid, or in a place that was never saved.</summary>
    protected override void OnClosing() => CancelPlacement();

    protected static void Settle(BuildingModel building)
    {
        CityCommand placement = building.IsNew ? new NewBuildingPlacementCommand(building) : new MoveBuildingPlacementCommand(building);
        placement.Execute();
    }

    protected void Undo(BuildingModel building)
    {
        if (building.IsNew)
            GameContext.BuildablesModel.CancelBuildingPlacement(building);
        else
            PutBack(building);
    }

    /// <summary>Brings the building's front tile under a point of the city.</summary>
    protected void SnapTo(GPoint point)
    {
        if (Building is not { } building)
            return;
        var grid = GameContext.GridSettings;
        var tile = Utils.IsoToTwoD(point.X, point.Y, grid.TileWidthHalf, grid.TileHeightHalf, grid.OffsetX, grid.OffsetY);
        GameContext.BuildablesModel.SetPosition(building, (int)Math.Floor(tile.X), (int)Math.Floor(tile.Y), updateCollision: true);
    }

    private void PutBack(BuildingModel building) =>
        GameContext.BuildablesModel.SetPosition(building, Home.TileX, Home.TileY, Home.IsoX, Home.IsoY, updateCollision: false);

    private void SetBuildingAsNull()
    {
        Building = null;
        GameContext.SharedDispatcher.PlacementFinished.Dispatch();
    }
}
