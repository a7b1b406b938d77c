/*
 * Hands the server a device's push notification token; the type is fixed, while token, device and
 * platform start empty.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SaveTokenTask() : BaseTask("save_token")
{
    [JsonPropertyName("token")] public string Token { get; set; } = "";
    [JsonPropertyName("type")] public string Type => "push_notification";
    [JsonPropertyName("device_id")] public string DeviceId { get; set; } = "";
    [JsonPropertyName("platform")] public string Platform { get; set; } = "";
}
