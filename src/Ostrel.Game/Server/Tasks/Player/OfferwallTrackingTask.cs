/*
 * Tracks one step of an offerwall, whose action type is fixed at construction.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class OfferwallTrackingTask(string actionType) : BaseTask("offer_wall_tracking")
{
    [JsonPropertyName("placement")] public string Placement { get; set; } = "N/A";
    [JsonPropertyName("action_type")] public string ActionType { get; } = actionType;
    [JsonPropertyName("hash")] public string Hash { get; set; } = "N/A";

    /// <summary>
    /// Written even when null, whatever the serializer's default for nulls, so the key is present
    /// without an error.
    /// </summary>
    [JsonPropertyName("error_code")]
    [JsonIgnore(Condition = JsonIgnoreCondition.Never)]
    public string? ErrorCode { get; set; }
}
