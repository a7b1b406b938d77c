/*
 * Reports a ship loaded at a treasure, by instance id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class LoadShiptreasureTask() : BaseTask("load_ship_treasure")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
