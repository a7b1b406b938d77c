/*
 * Buys captain shards through the action "purchase", which other tasks share; the fixed type sets
 * this one apart.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BuyCaptainShardTask() : BaseTask("purchase")
{
    [JsonPropertyName("captains")] public string Captains { get; set; } = "";
    [JsonPropertyName("type")] public string Type => "captain_shard";
    [JsonPropertyName("watched_video")] public int WatchedVideo { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
