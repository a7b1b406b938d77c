/*
 * Confirms an achievement by its definition id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmAchievementTask() : BaseTask("confirm_achievement")
{
    [JsonPropertyName("watch_video")] public int WatchVideo => 0;
    [JsonPropertyName("def_id")] public int DefId { get; set; }
    /// <summary>
    /// Null until set, which differs from 0; "watch_video" above stays 0 regardless.
    /// </summary>
    [JsonPropertyName("watched_video")] public int? WatchedVideo { get; set; }
}
