using System.IO.Compression;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <summary>
/// The year of the game has 28 days and starts over on a Monday. The content holds the times of events, competitions and
/// offers as seconds from its first minute; the game wants real ones.
/// </summary>
internal static class SeasonCalendar
{
    private const int Length = 28 * ServerClock.SecondsPerDay;
    private const int FirstMonday = 4 * ServerClock.SecondsPerDay; // of 1970

    private static readonly HashSet<string> DatedFiles =
        ["event.json", "leaderboard.json", "board_contract_cycle.json", "tilemap.json", "gift.json", "vintage_offer.json", "merchant_offer.json", "items_offer.json"];

    private static readonly string[] Times =
    [
        "start_time", "end_time", "sleep_time", "start_show_time", "end_show_time",
        "countdown_start_time", "custom_start_time", "custom_end_time", "summary_end_time",
    ];

    public static long StartOf(long now) => now - (now - FirstMonday) % Length;

    /// <summary>The archive with the times of the season that began then. 0 stays 0: it means "no such time".</summary>
    public static byte[] Date(byte[] definitions, long seasonStart)
    {
        using var stream = new MemoryStream();
        stream.Write(definitions);
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Update, leaveOpen: true))
        {
            foreach (var entry in archive.Entries.Where(entry => DatedFiles.Contains(entry.Name)))
            {
                using var file = entry.Open();
                var json = JsonNode.Parse(file)!;
                foreach (var record in json["items"]?["item"]?.AsArray() ?? [])
                    Move(record!.AsObject(), seasonStart);
                file.SetLength(0);
                JsonSerializer.Serialize(file, json);
            }
        }
        return stream.ToArray();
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
