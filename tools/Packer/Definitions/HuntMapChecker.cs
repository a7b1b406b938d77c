/*
 * Rebuilds each treasure map as a set of water cells and plays it with a simple simulated ship.
 * Check cuts the islands out of the water, then FuelForAllChests sails from chest to chest over
 * what is left, using the breadth-first search in StepsFrom, and the fuel spent is compared with
 * FuelGiven. The islands must be cut out before the voyage, because both use the same set.
 * CheckPictures is independent of this and only asks whether the image files exist.
 */
using Ostrel.Game.Definitions;

namespace Ostrel.Packer;

/// <summary>Searches the maps of the treasure hunt for islands that do not fit, chests that no ship reaches, and rounds that the fuel at hand does not pay for.</summary>
public static class HuntMapChecker
{
    /// <summary>A map is meant to take more than one sitting: it may count on what a few visits to its shop bring.</summary>
    private const int FuelOfTheShop = 50;

    public static void Check(DefinitionsDatabase world, Action<Definition, string> fault)
    {
        foreach (TileMapDefinition map in world.GetAll<TileMapDefinition>(ObjectType.Tilemap))
        {
            foreach (TileMapQuestDefinition quest in map.Quests.Where(q => !CanBeFinished(map, q))) fault(map, $"nobody can finish quest {quest.DefId}: it must count \"move\", or \"open_chest\" of chests that are there");
            HashSet<IsoPoint> water = [.. new TileMapIterator(map.Size)];
            foreach (PlacedLandDefinition land in map.PlacedLands)
            {
                // Remove is false for a cell off the board or already taken, so one call both
                // tests and claims it. All stops at the first such cell, and the rest of that
                // island stays water for the checks below.
                if (!Cells(land, world).All(water.Remove)) fault(map, $"the island at {land.X}, {land.Y} leaves the board or lies on another");
            }
            // Fuel is reckoned only when the start is on water. The call also reports chests out
            // of reach, so those faults appear only then too.
            if (!water.Contains(new IsoPoint(map.StartPositionX, map.StartPositionY))) fault(map, "the ship does not start on water");
            else if (FuelForAllChests(map, water, fault) is var needed && needed > FuelGiven(map)) fault(map, $"opening all chests costs {needed} of fuel, the map, its quests and its shop give {FuelGiven(map)}");
        }
    }

    /// <summary>Each map has an atlas of its own, which must hold what lies on it.</summary>
    public static void CheckPictures(DefinitionsDatabase world, Func<string, bool> hasFile, Action<Definition, string> fault)
    {
        foreach (TileMapDefinition map in world.GetAll<TileMapDefinition>(ObjectType.Tilemap))
        {
            IEnumerable<string?> islands = map.PlacedLands.Select(l => world.GetDefinition<TileMapLandPropertiesDefinition>(ObjectType.TilemapLandProperties, l.LandDefId)?.Texture);
            IEnumerable<string?> chests = map.ChestsetsPropertiesMap.Values.Where(c => c.RenderType == TileMapItemRenderType.Texture).Select(c => UIChestDefinition.GetChestByDefId(world, c.UiChestDefId)?.Texture);
            // Union drops repeated names, so a missing picture is reported once a map. A land or
            // chest without a definition or texture gives an empty name, hence a path ending in
            // "/.png".
            foreach (string path in islands.Union(chests).Select(name => $"art/atlas/treasure_hunt_{map.DefId}/{name}.png").Where(path => !hasFile(path))) fault(map, $"there is no {path}");
        }
    }

    /// <summary>
    /// ConditionSpecId 0 counts chests of all sets. Each level is held against the whole count, not
    /// added to the others: levels of 2 and 5 need five chests, not seven.
    /// </summary>
    private static bool CanBeFinished(TileMapDefinition map, TileMapQuestDefinition quest) => quest.ConditionType == "move"
        || (quest.ConditionType == "open_chest" && quest.Levels.All(l => l.RequiredAmount <= map.PlacedChestsets.Count(c => quest.ConditionSpecId == 0 || c.ChestsetDefId == quest.ConditionSpecId)));

    private static double FuelGiven(TileMapDefinition map) =>
        (map.ShopSlots.Count > 0 ? FuelOfTheShop : 0)
        + map.InitMaterials.Where(m => m.MaterialId == map.MovementMaterialId).Sum(m => m.Amount)
        + map.Quests.SelectMany(q => q.Levels).SelectMany(l => l.Rewards).Where(r => r.ObjectType == ObjectType.Material && r.DefId == map.MovementMaterialId).Sum(r => r.Amount);

    /// <summary>The ship always sails to the nearest chest. One that is still shut is in its way.</summary>
    private static double FuelForAllChests(TileMapDefinition map, HashSet<IsoPoint> water, Action<Definition, string> fault)
    {
        List<PlacedChestsetDefinition> left = [.. map.PlacedChestsets];
        var ship = new IsoPoint(map.StartPositionX, map.StartPositionY);
        double fuel = 0;
        while (left.Count > 0)
        {
            // Chests still in the list are taken out of the water, so the ship must go round them.
            // Each reached cell is paired with the chests within a distance of 1; a chest can
            // therefore appear with several berths.
            var ways = StepsFrom(ship, [.. water.Except(left.Select(c => new IsoPoint(c.X, c.Y)))])
                .SelectMany(way => left.Where(c => TileMapUtils.InTravelDistance(way.Key, new IsoPoint(c.X, c.Y), 1)).Select(chest => (Berth: way.Key, Steps: way.Value, Chest: chest))).ToList();
            if (ways.Count == 0) break;
            var nearest = ways.MinBy(way => way.Steps);
            // Three steps at 2 fuel each and a chest that asks for 5 of the same material make 11.
            // Other opening materials are not counted.
            fuel += nearest.Steps * map.MovementMaterialAmount
                + (map.ChestsetsPropertiesMap.GetValueOrDefault(nearest.Chest.ChestsetDefId)?.OpenRequirements.Where(r => r.MaterialId == map.MovementMaterialId).Sum(r => r.Amount) ?? 0);
            // The next search starts at the berth, not on the chest's cell. Taking the chest off
            // the list frees its cell, if that was water, and guarantees that the loop ends.
            ship = nearest.Berth;
            left.Remove(nearest.Chest);
        }
        foreach (PlacedChestsetDefinition chest in left) fault(map, $"no ship reaches the chest at {chest.X}, {chest.Y}");
        return fuel;
    }

    private static Dictionary<IsoPoint, int> StepsFrom(IsoPoint start, HashSet<IsoPoint> water)
    {
        var steps = new Dictionary<IsoPoint, int> { [start] = 0 };
        var queue = new Queue<IsoPoint>([start]);
        while (queue.TryDequeue(out IsoPoint cell))
        {
            // TryAdd does the marking inside the filter: it succeeds only on the first arrival,
            // which in a breadth-first search is the shortest one, so no cell is queued twice.
            foreach (IsoPoint next in water.Where(n => TileMapUtils.InTravelDistance(cell, n, 1) && steps.TryAdd(n, steps[cell] + 1))) queue.Enqueue(next);
        }
        return steps;
    }

    private static IEnumerable<IsoPoint> Cells(PlacedLandDefinition placed, DefinitionsDatabase world) =>
        world.GetDefinition<TileMapLandPropertiesDefinition>(ObjectType.TilemapLandProperties, placed.LandDefId) is { } land
            ? from i in Enumerable.Range(0, land.SizeX) from j in Enumerable.Range(0, land.SizeY) select new IsoPoint(placed.X + i, placed.Y + j)
            : [];
}
