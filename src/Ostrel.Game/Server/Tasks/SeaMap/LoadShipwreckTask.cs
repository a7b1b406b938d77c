/*
 * Reports a ship loaded at a wreck, by instance id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class LoadShipwreckTask() : BaseTask("load_ship_wreck")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
