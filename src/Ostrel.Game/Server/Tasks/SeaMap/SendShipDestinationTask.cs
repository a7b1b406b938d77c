/*
 * Reports a ship sent to a destination by definition id, without amount or material.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipDestinationTask() : BaseTask("send_ship_destination")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("dest_id")] public int DestinationDefId { get; set; }
}
