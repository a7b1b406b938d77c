/*
 * Reports the activation of one ship, named by instance id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ActivateShipTask() : BaseTask("activate_ship")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
