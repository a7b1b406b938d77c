using System.Text.Json.Nodes;

namespace Ostrel.Tests;

/// <summary>The last save of one run and the first of the next, a moment later. They may differ only in what a login is meant to change.</summary>
internal sealed class SaveComparison(GamePlayer player, JsonObject before, JsonObject after)
{
    /// <summary>What belongs to events, the places that events use, and the stock, which holds their points.</summary>
    private static readonly string[] OfTheSeason =
    [
        "gift", "merchant_offer", "items_offer", "vintage_offer", "battlepass", "tilemap", "active_event_start_level", "notification", "material",
        "contractor", "global_contractor", "endless_contractor", "outpost", "treasure", "upgradeables", "refresheable", "crossroad",
    ];

    private static bool IsHuntOn => GameContext.Definitions.GetAll<TileMapDefinition>(ObjectType.Tilemap).Any(static map => GameContext.EventsModel.IsActive(map.EventId));

    /// <summary>Ask while the game that made the second save runs.</summary>
    /// <param name="isPlacing">The player was just looking for a place for a building. It is not his yet, and its ruin comes back.</param>
    public IEnumerable<string> Differences(bool isNewSeason, bool isPlacing)
    {
        if (isPlacing)
            Ignore("ruin");
        // After a trial the server offers another subscription beside the one that runs, and "shown" is a matter of the one on offer.
        if (before[SaveKeys.StandIn]!.ToJsonString().Contains("activate_subscription", StringComparison.Ordinal))
        {
            InBoth(static city =>
            {
                city.Rows("subscription").RemoveAll(static club => (int?)club!["active"] == 0);
                foreach (var club in city.Rows("subscription"))
                    club!.AsObject().Remove("shown");
            });
        }
        // The login runs the open tasks, and hands on what was pending.
        Ignore(SaveKeys.StandIn);
        // A sailor may be born in that moment.
        Ignore("last_regen");
        if ((double?)after["sailors"] - (double?)before["sailors"] is 1)
            Ignore("sailors");
        if (isNewSeason)
            Ignore(OfTheSeason);
        // It delivers what the tavern was paid for.
        if (!string.IsNullOrEmpty((string?)before["captain_gacha_paid"]))
            Ignore("captain_gacha_paid", "captain_new", "material");
        // A chest that a ship fetched from a past season's outpost was kept until it was unloaded.
        InBoth(static city => city.Rows("treasure").RemoveAll(static chest => (int?)chest!["done"] == 1 && !IsFound((int)chest["def_id"]!)));
        // The game leaves a hunt that is over to the server's keeping.
        if (!after.ContainsKey("tilemap") && !IsHuntOn)
            Ignore("tilemap");
        // It forgets a neighbour's wish that is met and paid.
        InBoth(static city => city.Rows("social_contract").RemoveAll(static wish => (int?)wish!["done"] == 1));
        // A place that has rested long enough may be awake in the later save only.
        InBoth(static city =>
        {
            foreach (var place in city.Rows("refresheable"))
            {
                if (GameContext.MapModel.GetLocation((int)place!["def_id"]!, ObjectType.Refresheable) is RefresheableModel source
                    && (int)place["last_ship_sent_at"]! + source.WayThere + source.Definition.RefreshTime <= GameContext.SynchronizedTime.Timestamp)
                    (place["confirmed_at"], place["last_ship_sent_at"]) = (0, 0);
            }
        });
        // Three times a day other captains come to the older tavern.
        if ((int?)after["aux_captain"]?["rotation_time"] > (int?)before["aux_captain"]?["rotation_time"])
        {
            Ignore("aux_captain");
            InBoth(static city =>
            {
                foreach (var club in city.Rows("subscription"))
                    club!.AsObject().Remove("captain_rotation_seed");
            });
        }
        KeepSharedBadges();
        return Between(before, after, "");
    }

    private static IEnumerable<string> Between(JsonNode? before, JsonNode? after, string path) => (before, after) switch
    {
        (JsonObject first, JsonObject second) => first.Select(static member => member.Key).Union(second.Select(static member => member.Key))
            .SelectMany(key => Between(first[key], second[key], $"{path}/{key}")),
        (JsonArray first, JsonArray second) when first.Count == second.Count =>
            first.SelectMany((item, index) => Between(item, second[index], $"{path}/{index}")),
        _ => JsonNode.DeepEquals(before, after) ? [] : [$"{path} was {before?.ToJsonString() ?? "missing"} and is {after?.ToJsonString() ?? "missing"}"],
    };

    /// <summary>A login works out anew which things deserve a badge, and takes it off what is gone or bought. It must remember which were seen.</summary>
    private void KeepSharedBadges()
    {
        var (was, now) = (StatesOfBadges(before), StatesOfBadges(after));
        var shared = was.Keys.Intersect(now.Keys).Where(thing => was[thing] == NotificationModel.Seen || !(IsOnAPlaceThatIsGone(thing) || IsOnABoughtShip(thing))).ToList();
        before["notification"] = SavedRows.Row(shared.ToDictionary(static thing => $"{thing}", thing => was[thing]));
        after["notification"] = SavedRows.Row(shared.ToDictionary(static thing => $"{thing}", thing => now[thing]));

        bool IsOnAPlaceThatIsGone(Badge badge) => ObjectType.From(badge.Kind) is { } kind && (kind.IsMapLocation || kind == ObjectType.Crossroad)
            && !player.OpenPlaces().Any(place => place.ObjectType == kind && place.UniqueId == badge.Id && !place.Done);

        static bool IsOnABoughtShip(Badge badge) => badge is { Type: "alert", Kind: "ship" } && DTOUtil.GetBoughtShipCount(badge.Id) > 0;

        static Dictionary<Badge, int> StatesOfBadges(JsonObject city) => city.Rows("notification").ToDictionary(
            static row => new Badge((string)row!["notif_type"]!, (string)row["object_type"]!, (int)row["object_id"]!, (int)row["version"]!, (int)row["event"]!),
            static row => (int)row!["state"]!);
    }

    private static bool IsFound(int treasure) =>
        GameContext.Definitions.GetDefinition<ShiptreasureDefinition>(ObjectType.Shiptreasure, treasure) is { } chest
        && (chest.OutpostId == 0 || GameContext.OutpostsModel.GetOutpost(chest.OutpostId) is { Done: true });

    private void Ignore(params string[] keys) => InBoth(city => Array.ForEach(keys, key => city.Remove(key)));

    private void InBoth(Action<JsonObject> change)
    {
        change(before);
        change(after);
    }

    private sealed record Badge(string Type, string Kind, int Id, int Version, int EventId);
}
