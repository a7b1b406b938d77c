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
    public static TileMapDefinition? RunningMap(Turn turn)
    {
        var map = turn.Definitions.GetAll<TileMapDefinition>(ObjectType.Tilemap).FirstOrDefault(first =>
            first.ReqTileMapId == 0
            && (first.EventId == 0 || Events.IsRunning(turn, first.EventId))
            && TreasureHuntTimeWindow.CreateTimeWindow(first).CalculateState(turn.Now) == TileMapState.Running);
        while (map is not null && Entry(turn, "maps", map.DefId).Int("finished") == 1)
            map = turn.Definitions.GetAll<TileMapDefinition>(ObjectType.Tilemap).FirstOrDefault(next => next.ReqTileMapId == map.DefId);
        return map;
    }

    /// <summary>Leaves goods of the hunt on the quay. Once it is over, nobody has a use for its supplies, and coins take their place.</summary>
    public static void Owe(Turn turn, JsonObject reward)
    {
        var map = turn.Definitions.GetAll<TileMapDefinition>(ObjectType.Tilemap).FirstOrDefault();
        if (RunningMap(turn) is null && map is not null)
            (reward["id"], reward["amount"]) = map.PaidAfterwards(reward.Int("id"), reward.Int("amount"), turn.Player);
        Presents.Owe(turn, reward, turn.Definitions.GetDefinition<EventDefinition>(ObjectType.Event, map?.EventId ?? 0)?.NameLoc);
    }

    /// <summary>The chest set that a task has opened; null for any other task.</summary>
    public static int? OpenedBy(Turn turn, PlayerTask task) => task.Action == "open_tilemap_chestset"
        ? MapOf(turn, task)?.PlacedChestsets.LastOrDefault(chest => (chest.X, chest.Y) == (task.Data.Int("at_x"), task.Data.Int("at_y")))?.ChestsetDefId ?? 0
        : null;
}
