/*
 * Turns a tile at or next to the ship into a point on the stage. Subclasses choose the tile in
 * GetIsoPoint, mostly through FirstNeighbour, and GetPoint converts it with the map's config and
 * the camera's data. No result is kept, so the point follows the ship and the map.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A tile at or beside the ship, found anew at every call.</summary>
public abstract class TilePointProvider(TreasureHuntModel model, TreasureHuntConfigData config, TreasureHuntCameraData renderData) : IPointProvider
{
    /// <summary>
    /// The order decides when several neighbours fit: BottomRight wins over the rest.
    /// </summary>
    private static readonly TreasureHuntShipOrientation[] SearchOrder =
    [
        TreasureHuntShipOrientation.BottomRight, TreasureHuntShipOrientation.TopLeft,
        TreasureHuntShipOrientation.BottomLeft, TreasureHuntShipOrientation.TopRight,
    ];

    protected IsoPoint Ship => model.LastShipPosition;

    public abstract IsoPoint? GetIsoPoint();

    /// <summary>
    /// The pattern fails on null, so a missing tile gives a missing point.
    /// </summary>
    public GPoint? GetPoint() => GetIsoPoint() is var (x, y) ? renderData.ToStage(TileMapUtils.IsoToScreenVirtual(x, y, config)) : null;

    /// <summary>
    /// The model is handed to the test, so the lambdas can be static and capture nothing.
    /// </summary>
    protected IsoPoint? FirstNeighbour(Func<TreasureHuntModel, IsoPoint, bool> fits)
    {
        foreach (var direction in SearchOrder)
        {
            if (Ship.Neighbour(direction) is var tile && fits(model, tile))
                return tile;
        }
        return null;
    }
}

public sealed class ShipPointProvider(TreasureHuntModel model, TreasureHuntConfigData config, TreasureHuntCameraData renderData)
    : TilePointProvider(model, config, renderData)
{
    public override IsoPoint? GetIsoPoint() => Ship;
}

/// <summary>Where the ship can sail; its own tile when it is shut in.</summary>
public sealed class ArrowPointProvider(TreasureHuntModel model, TreasureHuntConfigData config, TreasureHuntCameraData renderData)
    : TilePointProvider(model, config, renderData)
{
    /// <summary>
    /// The fallback means that this one never returns null.
    /// </summary>
    public override IsoPoint? GetIsoPoint() => FirstNeighbour(static (map, at) => map.CanNavigateToTileAt(at.X, at.Y)) ?? Ship;
}

public sealed class ChestPointProvider(TreasureHuntModel model, TreasureHuntConfigData config, TreasureHuntCameraData renderData)
    : TilePointProvider(model, config, renderData)
{
    /// <summary>
    /// Null when no neighbour fits. Chest tiles with an obstacle are left to IslandPointProvider.
    /// </summary>
    public override IsoPoint? GetIsoPoint() => FirstNeighbour(static (map, at) => map.IsChestTileAt(at.X, at.Y) && !map.IsObstacleAt(at.X, at.Y));
}

public sealed class IslandPointProvider(TreasureHuntModel model, TreasureHuntConfigData config, TreasureHuntCameraData renderData)
    : TilePointProvider(model, config, renderData)
{
    /// <summary>
    /// The counterpart of ChestPointProvider: a chest tile fits exactly one of the two.
    /// </summary>
    public override IsoPoint? GetIsoPoint() => FirstNeighbour(static (map, at) => map.IsChestTileAt(at.X, at.Y) && map.IsObstacleAt(at.X, at.Y));
}
