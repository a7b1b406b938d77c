using System.IO.Compression;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <summary>
/// The year of the game has 28 days and starts over on a Monday. The content holds the times of events, their places, competitions
/// and offers as seconds from its first minute; the game wants real ones.
/// </summary>
internal static class SeasonCalendar
{
    private const int Length = 28 * ServerClock.SecondsPerDay;
    private const int FirstMonday = 4 * ServerClock.SecondsPerDay; // of 1970

    private static readonly HashSet<string> DatedFiles =
    [
        "event.json", "leaderboard.json", "board_contract_cycle.json", "tilemap.json", "gift.json", "vintage_offer.json", "merchant_offer.json", "items_offer.json",
        "product.json", "offerwall.json", "offerwall_barrel.json", "captain_new_gacha_slot.json",
        "contractor.json", "global_contractor.json", "endless_contractor.json", "outpost.json", "treasure.json", "crossroad.json",
        "dealer.json", "marketplace.json", "supplier.json", "upgradeable.json", "refresheable.json", "wreck.json", "social_contract.json", "pack_new.json",
    ];

    private static readonly string[] Times =
    [
        "start_time", "end_time", "sleep_time", "start_show_time", "end_show_time",
        "countdown_start_time", "custom_start_time", "custom_end_time", "summary_end_time", "unlock_time", "unhide_time",
    ];

    public static long StartOf(long now) => now - (now - FirstMonday) % Length;

    public static long EndOf(long season) => season + Length;

    /// <summary>The archive with the times of the season that began then. 0 stays 0: it means "no such time".</summary>
    /// <param name="forTester">Only he gets the records, and the entries of their lists, that are marked for testers.</param>
    public static byte[] Date(byte[] definitions, long seasonStart, bool forTester)
    {
        using var source = new ZipArchive(new MemoryStream(definitions));
        using var stream = new MemoryStream();
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var entry in source.Entries)
            {
                var text = new byte[entry.Length];
                using (var original = entry.Open())
                    original.ReadExactly(text);
                var copy = archive.CreateEntry(entry.FullName, CompressionLevel.Fastest);
                // The archive is named after its bytes, which must be the same at every start of a season.
                copy.LastWriteTime = entry.LastWriteTime;
                using var file = copy.Open();
                var (isDated, hasHidden) = (DatedFiles.Contains(entry.Name), !forTester && text.AsSpan().IndexOf("\"tester\""u8) >= 0);
                if (!isDated && !hasHidden)
                {
                    file.Write(text);
                    continue;
                }
                var json = JsonNode.Parse(text)!;
                var records = json["items"]?["item"]?.AsArray() ?? [];
                if (hasHidden)
                    RemoveTesters(records);
                foreach (var record in isDated ? records : [])
                    Move(record!.AsObject(), seasonStart);
                JsonSerializer.Serialize(file, json);
            }
        }
        return stream.ToArray();
    }

    private static void RemoveTesters(JsonNode? node)
    {
        (node as JsonArray)?.RemoveAll(static entry => entry is JsonObject record && record.Int("tester") == 1);
        foreach (var child in node as JsonArray ?? (node as JsonObject)?.Select(static member => member.Value) ?? [])
            RemoveTesters(child);
    }

    private static void Move(JsonObject record, long seasonStart)
    {
        foreach (var key in Times)
        {
            if (record[key] is JsonValue time && time.TryGetValue(out long seconds) && seconds > 0)
                record[key] = seasonStart + seconds;
        }
    }
}
