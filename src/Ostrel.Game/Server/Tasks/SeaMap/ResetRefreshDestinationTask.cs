/*
 * Resets the refresh of a destination, which takes both its type and id to name.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ResetRefreshDestinationTask() : BaseTask("reset_refresh_destination")
{
    [JsonPropertyName("type")] public string ObjectType { get; set; } = "";
    [JsonPropertyName("dest_id")] public int DestId { get; set; }
}
