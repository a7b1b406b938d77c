using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>Counts moves and chests for the quests of a map, and remembers which maps and levels the player has behind him.</summary>
internal sealed class HuntQuests : Rule
{
    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (!task.Action.Contains("tilemap", StringComparison.Ordinal) || Hunts.MapOf(turn, task) is not { } map)
            return;
        if (task.Action == "finish_tilemap")
            Hunts.Entry(turn, "maps", map.DefId)["finished"] = 1;
        foreach (var quest in map.Quests)
        {
            var entry = EntryOf(turn, quest);
            if (Counts(turn, task, quest))
                (entry["progress"], entry["changed"]) = (entry.Int("progress") + 1, 1);
            else if (task.Action == "confirm_tilemap_quest" && task.Data.Int("quest_def_id") == quest.DefId)
                entry["confirmed_level"] = Math.Max(entry.Int("confirmed_level"), task.Data.Int("confirmed_quest_level"));
        }
    }

    /// <summary>A push never names the confirmed level: a claim may be on its way.</summary>
    public override void Close(Turn turn)
    {
        if (!turn.Owned.ContainsKey(Hunts.Key))
            return;
        foreach (var map in turn.Definitions.GetAll<TileMapDefinition>(ObjectType.Tilemap))
        {
            var rows = map.Quests.Where(quest => EntryOf(turn, quest).Remove("changed")).Select(quest => Row(turn, quest)).ToJsonArray();
            if (rows.Count > 0)
                turn.Push.Part(TagName.Tilemap).List("tilemap").Add(new JsonObject { ["def_id"] = map.DefId, ["quest"] = rows });
        }
    }

    public override void ChangeSeason(Turn turn) => turn.Owned.Remove(Hunts.Key);

    /// <summary>The quests go into the records that the game has saved of its maps.</summary>
    public override void Login(Turn turn)
    {
        if (turn.Document.Object(TagName.Tilemap)?.Object("tilemap") is not { } saved)
            return;
        var records = saved.Thaw();
        foreach (var record in records.Select(static member => member.Value).OfType<JsonObject>())
        {
            record.Remove("quests");
            foreach (var quest in Hunts.Map(turn, record.Int("map_id"))?.Quests ?? [])
            {
                var (entry, row) = (EntryOf(turn, quest), Row(turn, quest));
                entry.Remove("changed");
                row["confirmed_level"] = entry.Int("confirmed_level");
                record.AddRow("quests", row);
            }
        }
        turn.Push[TagName.Tilemap] = new JsonObject { ["tilemap"] = records };
    }

    private static bool Counts(Turn turn, PlayerTask task, TileMapQuestDefinition quest) => quest.ConditionType switch
    {
        "move" => task.Action == "tilemap_move",
        "open_chest" => Hunts.OpenedBy(turn, task) is > 0 and var chestset && (quest.ConditionSpecId == 0 || quest.ConditionSpecId == chestset),
        _ => false,
    };

    private static JsonObject EntryOf(Turn turn, TileMapQuestDefinition quest) => Hunts.Entry(turn, $"quests_{quest.MapDefId}", quest.DefId);

    private static JsonObject Row(Turn turn, TileMapQuestDefinition quest) => new() { ["def_id"] = quest.DefId, ["progress"] = EntryOf(turn, quest).Int("progress") };
}
