using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>
/// Every season brings the same events under the same ids. What the city remembers of them it keeps until the season ends, not just
/// the event, so that a player who has been away for an hour finds it as he left it. Then it forgets all that is listed here: whatever
/// it still knew would be missing from the next season.
/// </summary>
internal static class SeasonChange
{
    private static readonly string[] Offers = ["gift", "items_offer", "vintage_offer", "battlepass", "tilemap"];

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

    public static void Clear(JsonObject document, DefinitionsDatabase definitions, int now)
    {
        foreach (var key in Offers)
            document.Remove(key);
        // A merchant who is still there stays as long as promised.
        Forget(document, "merchant_offer", visit => visit.Int("purchased") == 1
            || definitions.GetDefinition<MerchantOfferDefinition>(ObjectType.MerchantOffer, visit.Int("def_id"), logMissingDefinition: false) is not { } offer
            || visit.Int("created") + offer.OfferTime <= now);
        var points = SeasonalMaterials(definitions).ToHashSet();
        foreach (var material in document.Rows("material").Where(row => points.Contains(row.Int("def_id"))))
            material["amount"] = 0;
        foreach (var kind in Places)
            kind.Clear(document, definitions);
        Forget(document, "notification", badge => badge.Int("event") != 0 || MarksDatedCycle(badge, definitions));
        // There is one for whoever comes back after some days.
        Forget(document, "lost_treasure", treasure => definitions.GetDefinition<LostTreasureDefinition>(ObjectType.LostTreasure, treasure.Int("def_id"), logMissingDefinition: false)
            ?.Chests.Count <= treasure.Int("claimed_chests"));
        document["active_event_start_level"] = document.Int("level");
    }

    private static void Forget(JsonObject document, string key, Func<JsonObject, bool> isOver)
    {
        foreach (var row in document.Rows(key).Where(isOver).ToList())
        {
            if (row.Parent is JsonObject named)
                named.Remove(row.GetPropertyName());
            else
                row.Parent!.AsArray().Remove(row);
        }
    }

    private static bool MarksDatedCycle(JsonObject badge, DefinitionsDatabase definitions) =>
        ObjectType.From(badge.Text("object_type")) == ObjectType.BoardContractCycle
        && definitions.GetDefinition<BoardContractCycleDefinition>(ObjectType.BoardContractCycle, badge.Int("object_id"), logMissingDefinition: false) is { EndTime: not 0 };

    /// <summary>The points of passes, and the fuel and keys of hunts.</summary>
    private static IEnumerable<int> SeasonalMaterials(DefinitionsDatabase definitions) =>
        definitions.GetAll<BattlepassDefinition>(ObjectType.Battlepass).Select(static pass => pass.CollectedMaterialId).Concat(Hunts.Supplies(definitions));

    /// <param name="Beginning">The values of a row at its beginning; null takes a key away.</param>
    private sealed record PlaceKind(string Key, ObjectType Type, Func<EventDefinition, IEnumerable<int>> NamedBy, string Beginning)
    {
        /// <summary>A place without a row opens when all that it requires is done. Only a ship that is under way needs its place at once.</summary>
        public void Clear(JsonObject document, DefinitionsDatabase definitions)
        {
            var ofEvents = IdsOfEvents(definitions).ToHashSet();
            var awaited = document.Rows("ship").Where(ship => ship.Int("sent") > 0 && ObjectType.From(ship.Text("type")) == Type)
                .Select(static ship => ship.Int("target_id")).ToHashSet();
            Forget(document, Key, row => ofEvents.Contains(row.Int("def_id")) && !awaited.Contains(row.Int("def_id")));
            foreach (var row in document.Rows(Key).Where(row => ofEvents.Contains(row.Int("def_id"))))
                BeginAnew(row, document.Int("level"));
        }

        private IEnumerable<int> IdsOfEvents(DefinitionsDatabase definitions) =>
            definitions.GetAll<EventDefinition>(ObjectType.Event).SelectMany(NamedBy)
                .Concat(definitions.GetAll<MapLocationDefinition>(Type).Where(static place => place.EventId != 0).Select(static place => place.DefId));

        private void BeginAnew(JsonObject row, int level)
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
