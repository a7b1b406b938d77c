/*
 * Builds the starting state of a hunt from the map's definition and the player's record. The order
 * of steps matters: saved tiles go in first, the empty cells are then filled with fog reckoned
 * from the ship's position, and only then can lands and chests be set, as they rely on every cell
 * holding a tile. Entries off the board are logged and skipped.
 */
namespace Ostrel.Game.Models;

/// <summary>A map as the player finds it: new, or as he left it.</summary>
/// <param name="Tiles">By x and y; only the cells of the board hold one.</param>
public sealed record TreasureHuntInitData(
    TileMapDefinition Map, TreasureHuntTile?[][] Tiles, IsoPoint ShipPosition, TreasureHuntTimeWindow TimeWindow);

public static class TreasureHuntCreateModelInitData
{
    private static readonly Logger Log = Logger.Of<TreasureHuntInitData>();

    /// <param name="serverData">The player's record of the map, if he has one.</param>
    public static TreasureHuntInitData Create(TileMapDefinition map, JsonView? serverData)
    {
        var tiles = CreateEmptyGrid(map.Size);
        var ship = new IsoPoint(map.StartPositionX, map.StartPositionY);
        if (serverData is { } record && record.Object("tiles") is { } uncovered)
        {
            // The saved position is read only along with saved tiles; if it is off the board, the
            // ship stays at the map's start.
            var saved = new IsoPoint(record.Int("ship_position_x"), record.Int("ship_position_y"));
            if (IsOnBoard(map, saved.X, saved.Y))
                ship = saved;
            foreach (var cell in uncovered.Array("item").Where(cell => IsOnBoard(map, cell.Int("x"), cell.Int("y"))))
                tiles[cell.Int("x")][cell.Int("y")] = new TreasureHuntTile { IsUsed = cell.Int("used") == 1 };
        }
        // Keeps the saved tiles. Diagonals count as one step: with a margin of 1 and the ship at
        // (5, 5), (6, 6) is clear and (7, 5) has fog.
        foreach (var (x, y) in new TileMapIterator(map.Size))
            tiles[x][y] ??= new TreasureHuntTile { HasFog = Math.Max(Math.Abs(ship.X - x), Math.Abs(ship.Y - y)) > TreasureHuntModel.NoFogShipMargin };
        foreach (var land in map.PlacedLands.Where(land => IsOnBoard(map, land.X, land.Y)))
            PlaceLand(map, tiles, land);
        foreach (var chest in map.PlacedChestsets.Where(chest => IsOnBoard(map, chest.X, chest.Y)))
            tiles[chest.X][chest.Y]!.ChestsetProps = map.ChestsetsPropertiesMap.GetValueOrDefault(chest.ChestsetDefId);
        return new TreasureHuntInitData(map, tiles, ship, TreasureHuntTimeWindow.CreateTimeWindow(map));
    }

    private static TreasureHuntTile?[][] CreateEmptyGrid(int size) => [.. Enumerable.Range(0, size).Select(_ => new TreasureHuntTile?[size])];

    private static void PlaceLand(TileMapDefinition map, TreasureHuntTile?[][] tiles, PlacedLandDefinition placed)
    {
        var corner = tiles[placed.X][placed.Y]!;
        corner.LandProps = map.Database.GetDefinition<TileMapLandPropertiesDefinition>(ObjectType.TilemapLandProperties, placed.LandDefId);
        // A land without a definition covers nothing, not even its corner.
        if (corner.LandProps is not { } land)
            return;
        for (var x = placed.X; x < placed.X + land.SizeX; x++)
        {
            for (var y = placed.Y; y < placed.Y + land.SizeY; y++)
            {
                // Only the corner holds the land, and the rest point to it: a 2 by 2 land at (3,
                // 4) links (3, 5), (4, 4) and (4, 5). Cells beyond the edge are left out, which
                // keeps the index in range.
                if ((x, y) != (placed.X, placed.Y) && IsOnBoard(map, x, y))
                    tiles[x][y]!.LinkedObstacle = corner;
            }
        }
    }

    /// <summary>
    /// Logs a warning for each failed test, so a land that overhangs the edge gives one per cell
    /// outside.
    /// </summary>
    private static bool IsOnBoard(TileMapDefinition map, int x, int y)
    {
        if (TileMapUtils.IsInBounds(x, y, map.Size))
            return true;
        Log.Warn("Tile {0} lies off the board of tilemap {1}", new IsoPoint(x, y), map.DefId);
        return false;
    }
}
