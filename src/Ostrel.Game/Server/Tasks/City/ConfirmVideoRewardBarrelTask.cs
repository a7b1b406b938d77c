/*
 * Confirms a barrel from a video reward; watched_video is a number, not a boolean.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmVideoRewardBarrelTask() : BaseTask("confirm_videoreward_barrel")
{
    [JsonPropertyName("watched_video")] public int WatchedVideo { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
