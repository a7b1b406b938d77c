using System.Text.Json.Nodes;
using Ostrel.Game.Server;

namespace Ostrel.Tests;

/// <content>What the game saves.</content>
public sealed partial class GamePlayer
{
    /// <summary>Of the last login.</summary>
    private int _season;

    private WatchedSaves? _saves;

    /// <summary>The state as the game saved it last.</summary>
    public JsonObject Saved => JsonNode.Parse(_saves!.Last)!.AsObject();

    /// <summary>Since the program was started.</summary>
    public int SaveCount => _saves!.Count;

    /// <summary>Quits and starts again, and fails when the state that was loaded is not the one that was saved.</summary>
    public void CheckSaving()
    {
        Note("quit, start again and compare");
        Quit();
        var (before, season) = (Saved, _season);
        Enter();
        // The first login of a season clears the last one away, and any login delivers what the tavern was paid for.
        if (_season != season || !string.IsNullOrEmpty((string?)before["captain_gacha_paid"]))
            return;
        var after = JsonNode.Parse(_saves!.First)!.AsObject();
        // The login runs the open tasks, and a second has passed, in which a sailor may be born.
        foreach (var key in (string[])[SaveKeys.StandIn, "last_regen"])
            after[key] = before[key]?.DeepClone();
        if ((double?)after["sailors"] - (double?)before["sailors"] is 1)
            after["sailors"] = before["sailors"]!.DeepClone();
        // The server says at each login whether there is snow on the roofs.
        foreach (var city in (JsonObject[])[before, after])
            city["building"]?.AsObject().Remove("visual_type");
        // After a trial the server offers another subscription.
        if (before[SaveKeys.StandIn]!.ToJsonString().Contains("activate_subscription", StringComparison.Ordinal))
            after["subscription"] = before["subscription"]!.DeepClone();
        // The game leaves a hunt that is over to the server's keeping, and forgets a neighbour's wish that is met and paid.
        after["tilemap"] ??= before["tilemap"]?.DeepClone();
        foreach (var city in (JsonObject[])[before, after])
            city["social_contract"]?["item"]?.AsArray().RemoveAll(static wish => (int?)wish!["done"] == 1);
        KeepSharedBadges(before, after);
        KeepSharedBadges(after, before);
        if (Differences(before, after, "").Take(5).ToList() is [_, ..] differences)
            throw Failure($"The state differs after saving and loading: {string.Join("; ", differences)}");
    }

    /// <summary>A login works out anew which things deserve a badge; it must only remember which of them were seen.</summary>
    private static void KeepSharedBadges(JsonObject city, JsonObject other)
    {
        var shared = other["notification"]?["item"]?.AsArray().Select(Thing).ToHashSet() ?? [];
        city["notification"]?["item"]?.AsArray().RemoveAll(badge => !shared.Contains(Thing(badge)));

        static string Thing(JsonNode? badge) => $"{badge!["notif_type"]} {badge["object_type"]} {badge["object_id"]}";
    }

    private static IEnumerable<string> Differences(JsonNode? before, JsonNode? after, string path) => (before, after) switch
    {
        (JsonObject first, JsonObject second) => first.Select(static member => member.Key).Union(second.Select(static member => member.Key))
            .SelectMany(key => Differences(first[key], second[key], $"{path}/{key}")),
        (JsonArray first, JsonArray second) when first.Count == second.Count =>
            first.SelectMany((item, index) => Differences(item, second[index], $"{path}/{index}")),
        _ => JsonNode.DeepEquals(before, after) ? [] : [$"{path} was {before?.ToJsonString() ?? "missing"} and is {after?.ToJsonString() ?? "missing"}"],
    };

    /// <summary>Hands the saves of one run of the program on to the server.</summary>
    private sealed class WatchedSaves(IPlayerDocumentSink server) : IPlayerDocumentSink
    {
        public int Count { get; private set; }

        public byte[] First { get; private set; } = [];

        public byte[] Last { get; private set; } = [];

        public Task<bool> SaveDocument(string sessionId, int answered, ReadOnlySpan<byte> document)
        {
            Last = document.ToArray();
            if (Count++ == 0)
                First = Last;
            return server.SaveDocument(sessionId, answered, document);
        }
    }
}
