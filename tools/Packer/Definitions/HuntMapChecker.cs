using Ostrel.Game.Definitions;

namespace Ostrel.Packer;

/// <summary>Searches the maps of the treasure hunt for chests that no ship reaches or that the fuel at hand does not pay for.</summary>
public static class HuntMapChecker
{
    public static void Check(DefinitionsDatabase world, Action<Definition, string> fault)
    {
        foreach (TileMapDefinition map in world.GetAll<TileMapDefinition>(ObjectType.Tilemap))
        {
            HashSet<(int X, int Y)> land = [.. map.PlacedLands.SelectMany(l => Cells(l.X, l.Y, world.GetDefinition<TileMapLandPropertiesDefinition>(ObjectType.TilemapLandProperties, l.LandDefId)))];
            Dictionary<(int X, int Y), int> steps = StepsFrom(map, land);
            foreach (PlacedChestsetDefinition chest in map.PlacedChestsets.Where(c => !Around(c.X, c.Y).Append((c.X, c.Y)).Any(steps.ContainsKey))) fault(map, $"no ship reaches the chest at {chest.X}, {chest.Y}");
            double fuel = map.InitMaterials.Where(m => m.MaterialId == map.MovementMaterialId).Sum(m => m.Amount);
            int farthest = map.PlacedChestsets.Select(c => steps.GetValueOrDefault((c.X, c.Y))).DefaultIfEmpty().Max() * map.MovementMaterialAmount;
            if (fuel < farthest) fault(map, $"the farthest chest costs {farthest} of fuel, a player starts with {fuel}");
        }
    }

    private static Dictionary<(int X, int Y), int> StepsFrom(TileMapDefinition map, HashSet<(int X, int Y)> land)
    {
        var start = (map.StartPositionX, map.StartPositionY);
        var steps = new Dictionary<(int X, int Y), int> { [start] = 0 };
        var queue = new Queue<(int X, int Y)>([start]);
        while (queue.TryDequeue(out var cell))
        {
            foreach (var next in Around(cell.X, cell.Y).Where(n => IsOnBoard(n.X, n.Y, map.Size) && !land.Contains(n) && steps.TryAdd(n, steps[cell] + 1))) queue.Enqueue(next);
        }
        return steps;
    }

    /// <summary>The board stands on its corner in the grid and leaves the outermost rows free.</summary>
    private static bool IsOnBoard(int x, int y, int size) => Math.Abs(2 * x - size + 1) + Math.Abs(2 * y - size + 1) <= size - 2;

    private static IEnumerable<(int X, int Y)> Around(int x, int y) => [(x + 1, y), (x - 1, y), (x, y + 1), (x, y - 1)];

    private static IEnumerable<(int X, int Y)> Cells(int x, int y, TileMapLandPropertiesDefinition? land) =>
        land is null ? [] : from i in Enumerable.Range(0, land.SizeX) from j in Enumerable.Range(0, land.SizeY) select (x + i, y + j);
}
