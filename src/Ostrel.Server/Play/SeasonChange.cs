using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>Every season brings the same events under the same ids, so the city forgets what it did in those of the last one.</summary>
internal static class SeasonChange
{
    private static readonly string[] Dropped = ["gift", "merchant_offer", "items_offer", "vintage_offer", "battlepass", "tilemap"];

    /// <summary>Rows of places stay, set back to their beginning: a ship that is under way needs its place.</summary>
    private static readonly PlaceKind[] Places =
    [
        new("contractor", ObjectType.Contractor, static e => e.Contractors, """{"quest_id":1,"progress":0,"done":0,"final_reward":null}"""),
        new("global_contractor", ObjectType.GlobalContractor, static e => e.GlobalContractors,
            """{"used_slots":null,"done":0,"progress":0,"milestone_level":null,"seed":-1,"milestone_seed":-1,"objectives":null}"""),
        new("endless_contractor", ObjectType.EndlessContractor, static e => e.EndlessContractors, """{"current_objective_id":1,"objectives":null}"""),
        new("outpost", ObjectType.Outpost, static e => e.Outposts, """{"crew":0,"done":0,"required_crew":0}"""),
        new("treasure", ObjectType.Shiptreasure, static e => e.Shiptreasures, """{"done":0}"""),
        new("upgradeables", ObjectType.Upgradeable, static e => e.Upgradeables,
            """{"level":1,"progress":0,"done":0,"confirmed_time":0,"finished_time":0}"""),
        new("refresheable", ObjectType.Refresheable, static _ => [], """{"confirmed_at":0,"last_ship_sent_at":0}"""),
        new("crossroad", ObjectType.Crossroad, static e => e.Crossroads, """{"selected_option":-1}"""),
    ];

    public static void Clear(JsonObject document, DefinitionsDatabase definitions)
    {
        var level = document.Int("level");
        foreach (var key in Dropped)
            document.Remove(key);
        var points = SeasonalMaterials(definitions).ToHashSet();
        foreach (var material in document.Rows("material").Where(row => points.Contains(row.Int("def_id"))))
            material["amount"] = 0;
        foreach (var kind in Places)
        {
            var ofEvents = kind.IdsOfEvents(definitions).ToHashSet();
            foreach (var row in document.Rows(kind.Key).Where(row => ofEvents.Contains(row.Int("def_id"))))
                kind.BeginAnew(row, level);
        }
        ForgetSeenCycles(document, definitions);
        document["active_event_start_level"] = level;
    }

    /// <summary>A dated cycle of the notice board is news again.</summary>
    private static void ForgetSeenCycles(JsonObject document, DefinitionsDatabase definitions)
    {
        var dated = definitions.GetAll<BoardContractCycleDefinition>(ObjectType.BoardContractCycle).Where(static cycle => cycle.EndTime != 0).ToList();
        var seen = document.Rows("notification")
            .Where(row => ObjectType.From(row.Text("object_type")) == ObjectType.BoardContractCycle && dated.Exists(cycle => cycle.DefId == row.Int("object_id")));
        foreach (var row in seen.ToList())
            row.Parent!.AsArray().Remove(row);
    }

    /// <summary>The points of passes, and the fuel and keys of hunts.</summary>
    private static IEnumerable<int> SeasonalMaterials(DefinitionsDatabase definitions) =>
        definitions.GetAll<BattlepassDefinition>(ObjectType.Battlepass).Select(static pass => pass.CollectedMaterialId).Concat(Hunts.Supplies(definitions));

    /// <param name="Beginning">The values of a row at its beginning; null takes a key away.</param>
    private sealed record PlaceKind(string Key, ObjectType Type, Func<EventDefinition, IEnumerable<int>> NamedBy, string Beginning)
    {
        public IEnumerable<int> IdsOfEvents(DefinitionsDatabase definitions) =>
            definitions.GetAll<EventDefinition>(ObjectType.Event).SelectMany(NamedBy)
                .Concat(definitions.GetAll<MapLocationDefinition>(Type).Where(static place => place.EventId != 0).Select(static place => place.DefId));

        public void BeginAnew(JsonObject row, int level)
        {
            foreach (var (key, value) in JsonNode.Parse(Beginning)!.AsObject())
            {
                if (value is null)
                    row.Remove(key);
                else
                    row[key] = value.DeepClone();
            }
            if (row.ContainsKey("player_level"))
                row["player_level"] = level;
        }
    }
}
