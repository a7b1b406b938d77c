/*
 * Confirms an upgradeable place by definition id, with the player's level.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmUpgradeableTask() : BaseTask("confirm_upgradeable")
{
    [JsonPropertyName("watch_video")] public int WatchVideo => 0;
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
    /// <summary>
    /// Null until set, unlike "watch_video", which stays 0.
    /// </summary>
    [JsonPropertyName("watched_video")] public int? WatchedVideo { get; set; }
}
