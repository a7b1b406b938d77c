/*
 * Reports the start of a boat production by instance id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class StartBoatProductionTask() : BaseTask("start_boat_prod")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
