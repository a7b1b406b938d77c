/*
 * Tracks the rate box; the type tells what is reported.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class RateBoxTrackingTask() : BaseTask("rate_box")
{
    [JsonPropertyName("type")] public string Type { get; set; } = "";
}
