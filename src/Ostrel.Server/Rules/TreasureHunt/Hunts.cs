using System.Globalization;
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>What the rules of the treasure hunt share. All that they remember is forgotten with the season.</summary>
internal static class Hunts
{
    public const string Key = "hunt";

    public static JsonObject Owned(Turn turn) => turn.Owned.Part(Key);

    /// <summary>What is remembered of one thing of a kind; nothing at first.</summary>
    public static JsonObject Entry(Turn turn, string kind, int id) => Owned(turn).Part(kind).Part(id.ToString(CultureInfo.InvariantCulture));

    public static TileMapDefinition? Map(Turn turn, int defId) =>
        turn.Definitions.GetDefinition<TileMapDefinition>(ObjectType.Tilemap, defId, logMissingDefinition: false);

    public static TileMapDefinition? MapOf(Turn turn, PlayerTask task) => Map(turn, task.Data.Int("map_def_id"));

    /// <summary>The materials that only a hunt has a use for: its fuel and its keys.</summary>
    public static IEnumerable<int> Supplies(DefinitionsDatabase definitions) => definitions.GetAll<TileMapDefinition>(ObjectType.Tilemap)
        .SelectMany(static map => map.InitMaterials.Select(static start => start.MaterialId).Append(map.MovementMaterialId));

    /// <summary>The map that the player can sail on now.</summary>
    public static TileMapDefinition? RunningMap(Turn turn) => Reached(turn, FirstMaps(turn).FirstOrDefault(first =>
        (first.EventId == 0 || Events.IsRunning(turn, first.EventId)) && StateOf(turn, first) == TileMapState.Running));

    /// <summary>Leaves goods of the hunt on the quay.</summary>
    public static void Owe(Turn turn, JsonObject reward) =>
        Presents.Owe(turn, reward, turn.Definitions.GetDefinition<EventDefinition>(ObjectType.Event, FirstMaps(turn).FirstOrDefault()?.EventId ?? 0)?.NameLoc);

    /// <summary>While no hunt is on, nobody has a use for its supplies: the player gets coins in their place.</summary>
    public static void Exchange(Turn turn, JsonObject reward)
    {
        var id = reward.Int("id");
        if (reward.Text("type") == ObjectType.Material.ToString()
            && FirstMaps(turn).FirstOrDefault(map => map.Leftovers.Any(supply => supply.MaterialId == id)) is { } map
            && RunningMap(turn) is null)
        {
            (reward["id"], reward["amount"]) = map.PaidAfterwards(id, reward.Int("amount"), turn.Player);
        }
    }

    /// <summary>Pays for the supplies that the player still has when the last hunt of the season has gone.</summary>
    public static void ExchangeSupplies(Turn turn, JsonObject document)
    {
        if (FirstMaps(turn).Any(map => StateOf(turn, map) != TileMapState.Hidden) || Reached(turn, FirstMaps(turn).LastOrDefault()) is not { } last)
            return;
        foreach (var material in document.Rows("material"))
        {
            var (id, stock) = (material.Int("def_id"), material.Int("amount"));
            if (last.SpareOf(id, stock) is not (> 0 and var spare))
                continue;
            material["amount"] = stock - spare;
            Presents.Owe(turn, Rewards.OfMaterial(id, spare), last.NameLoc);
        }
    }

    /// <summary>The chest set that a task has opened; null for any other task.</summary>
    public static int? OpenedBy(Turn turn, PlayerTask task) => task.Action == "open_tilemap_chestset"
        ? MapOf(turn, task)?.PlacedChestsets.LastOrDefault(chest => (chest.X, chest.Y) == (task.Data.Int("at_x"), task.Data.Int("at_y")))?.ChestsetDefId ?? 0
        : null;

    /// <summary>Where each hunt of the season begins.</summary>
    private static IEnumerable<TileMapDefinition> FirstMaps(Turn turn) =>
        turn.Definitions.GetAll<TileMapDefinition>(ObjectType.Tilemap).Where(static map => map.ReqTileMapId == 0);

    private static TileMapState StateOf(Turn turn, TileMapDefinition map) => TreasureHuntTimeWindow.CreateTimeWindow(map).CalculateState(turn.Now);

    /// <summary>How far the player has come from there.</summary>
    private static TileMapDefinition? Reached(Turn turn, TileMapDefinition? map)
    {
        while (map is not null && turn.Owned[Key]?["maps"]?[map.DefId.ToString(CultureInfo.InvariantCulture)]?["finished"] is not null)
            map = turn.Definitions.GetAll<TileMapDefinition>(ObjectType.Tilemap).FirstOrDefault(next => next.ReqTileMapId == map.DefId);
        return map;
    }
}
