namespace Ostrel.Game.Models;

/// <summary>Moving buildings over the grid. A footprint reaches from its tile towards the lower columns and rows.</summary>
public sealed partial class BuildablesModel
{
    /// <summary>Kept, because a drag announces the same building in every frame.</summary>
    private BuildablesModelEvent? _moved;

    /// <summary>The ruin that has made room for the building from the shop, until that is paid or given up.</summary>
    private BuildingModel? _ruinSetAside;

    /// <summary>Its place among the buildings, to which it returns.</summary>
    private int _ruinIndex;

    /// <summary>Shows the building at a tile. It stays there only when a command settles it.</summary>
    public void SetPosition(BuildingModel building, int tileX, int tileY, double isoX, double isoY, bool updateCollision)
    {
        if (tileX != building.TileX || tileY != building.TileY)
            GameContext.SoundService.PlayFx(FxKey.BuildingMove);
        if (updateCollision)
        {
            var collision = CanStandAt(building, tileX, tileY) ? BuildingModel.NotColliding : BuildingModel.Colliding;
            if (collision != building.CollisionType)
                building.CollisionType = collision;
        }
        building.SetPosition(tileX, tileY, isoX, isoY, dispatchChange: true);
        if (_moved?.Buildings[0] != building)
            _moved = new BuildablesModelEvent(BuildablesModelEvent.BuildingsMoved) { Buildings = [building] };
        DispatchEvent(_moved);
    }

    /// <summary>As the other, at the scene point of the tile.</summary>
    public void SetPosition(BuildingModel building, int tileX, int tileY, bool updateCollision)
    {
        var iso = GameContext.GridSettings.ToIso(tileX, tileY);
        SetPosition(building, tileX, tileY, iso.X, iso.Y, updateCollision);
    }

    /// <summary>
    /// Every ruin stands for a building that is still missing, and ruins take up nearly all the ground. So one gives way to a
    /// building of its kind from the shop: one on the player's own ground, if there is any.
    /// </summary>
    public BuildingModel? SetRuinAside(int defId)
    {
        _ruinSetAside = _buildings.Where(other => other is { IsRuin: true, IsNew: true } && other.DefId == defId)
            .MinBy(ruin => IsOutOfBuildTiles(ruin.TileX, ruin.TileY, ruin.TileWidth, ruin.TileHeight));
        if (_ruinSetAside is null)
            return null;
        _ruinIndex = _buildings.IndexOf(_ruinSetAside);
        _buildings.RemoveAt(_ruinIndex);
        Announce(BuildablesModelEvent.BuildingsRemoved, _ruinSetAside);
        return _ruinSetAside;
    }

    public void FinishNewBuildingPlacement(BuildingModel building)
    {
        _ruinSetAside = null;
        building.ObjectId = NextBuildingId();
        building.Settle();
        Open(building);
        Announce(BuildablesModelEvent.BuildingPlacementFinished, building);
    }

    public void CancelBuildingPlacement(BuildingModel building)
    {
        if (!_buildings.Remove(building))
            return;
        Announce(BuildablesModelEvent.BuildingsRemoved, building);
        building.RemoveEventListener(BuildingModelStateEvent.StateChanged, OnStateChanged);
        if (_ruinSetAside is not { } ruin)
            return;
        _ruinSetAside = null;
        _buildings.Insert(_ruinIndex, ruin);
        Announce(BuildablesModelEvent.BuildingsAdded, ruin);
    }

    public void ChangeBuildingsSelection(IEnumerable<int> objectIds, bool isSelected)
    {
        foreach (var objectId in objectIds)
            GetBuilding(objectId)?.IsSelected = isSelected;
    }

    /// <summary>Whether the ground there is the player's and free.</summary>
    public bool CanStandAt(BuildingModel building, int tileX, int tileY) =>
        !IsCollidingWithBuilding(building, tileX, tileY, building.TileWidth, building.TileHeight)
        && (IsItsPlace(building, tileX, tileY) || !IsOutOfBuildTiles(tileX, tileY, building.TileWidth, building.TileHeight));

    /// <summary>A ruin may lie beyond the ground that the player has bought. It is rebuilt there all the same.</summary>
    private bool IsItsPlace(BuildingModel building, int tileX, int tileY) =>
        (building.IsNew ? _ruinSetAside?.SettledTile : building.SettledTile) == (tileX, tileY);

    public bool IsCollidingWithBuilding(BuildingModel? moved, int tileX, int tileY, int tileWidth, int tileHeight)
    {
        foreach (var other in _buildings)
        {
            if (other != moved && Utils.RectangleIntersect(
                tileX - tileWidth, tileX, tileY - tileHeight, tileY,
                other.TileX - other.TileWidth, other.TileX, other.TileY - other.TileHeight, other.TileY))
            {
                return true;
            }
        }
        return false;
    }
}
