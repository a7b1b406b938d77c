/*
 * Reports the speedup of one ship, named by instance id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SpeedupShipTask() : BaseTask("speedup_ship")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
