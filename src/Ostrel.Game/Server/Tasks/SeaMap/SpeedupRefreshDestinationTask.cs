/*
 * Asks the server to speed up the refresh of a destination, given by type and id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SpeedupRefreshDestinationTask() : BaseTask("speedup_refresh_destination")
{
    [JsonPropertyName("type")] public string ObjectiveType { get; set; } = "";
    /// <summary>
    /// Has no setter, so 0 is written each time.
    /// </summary>
    [JsonPropertyName("watch_video")] public int WatchVideo => 0;
    [JsonPropertyName("dest_id")] public int DestId { get; set; }
    /// <summary>
    /// Null leaves the key out.
    /// </summary>
    [JsonPropertyName("watched_video")] public int? WatchedVideo { get; set; }
}
