/*
 * Holds the fields of one remote log message under their JSON names. LogstashInit fills in what
 * describes the player's device once per session; LogstashLogTarget then overwrites the remaining
 * fields for each report and serializes the same instance again.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.App;

/// <summary>One message as the remote log receives it.</summary>
public sealed class LogRecord
{
    [JsonPropertyName("deviceId")] public string DeviceId { get; set; } = "unknown device";

    [JsonPropertyName("flashVersion")] public string? FlashVersion { get; set; }

    [JsonPropertyName("cfRay")] public string CfRay { get; set; } = "";

    [JsonPropertyName("clientVersion")] public required string ClientVersion { get; init; }

    [JsonPropertyName("playerId")] public string PlayerId { get; set; } = "NOT_LOGGED";

    [JsonPropertyName("platform")] public string Platform => "google_play";

    [JsonPropertyName("project")] public string Project => "vx";

    [JsonPropertyName("userAgent")] public string? UserAgent { get; set; }

    [JsonPropertyName("metrics")] public string? Metrics { get; set; }

    /// <summary>
    /// Being an int, it is written even when it is 0, which stands for a cause without an id; the
    /// nullable strings are left out of the JSON while they are null.
    /// </summary>
    [JsonPropertyName("code")] public int Code { get; set; }

    [JsonPropertyName("loglevel")] public string? LogLevel { get; set; }

    [JsonPropertyName("description")] public string? Description { get; set; }

    [JsonPropertyName("context")] public string? Context { get; set; }

    [JsonPropertyName("stack")] public string? Stack { get; set; }

    [JsonPropertyName("tags")] public string? Tags { get; set; }

    [JsonPropertyName("hashKey")] public string? HashKey { get; set; }
}
