/*
 * Tracks one app transparency step, whose action type is fixed at construction.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class TrackAppTransparencyTrackingTaskData(string actionType) : BaseTask("app_transparency_tracking")
{
    [JsonPropertyName("action_type")] public string ActionType { get; } = actionType;
}
