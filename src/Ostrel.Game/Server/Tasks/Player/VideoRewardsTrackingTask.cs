/*
 * Tracks one step of a rewarded video; the action type is fixed at construction, while placement,
 * ad and ids are set afterwards and start empty or 0.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class VideoRewardsTrackingTask(string actionType) : BaseTask("video_rewards_tracking")
{
    [JsonPropertyName("placement")] public string Placement { get; set; } = "";
    [JsonPropertyName("action_type")] public string ActionType { get; } = actionType;
    [JsonPropertyName("video_ad_id")] public string VideoAdId { get; set; } = "";
    [JsonPropertyName("inst_id")] public int InstId { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
