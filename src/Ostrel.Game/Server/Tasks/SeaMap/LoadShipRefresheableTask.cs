/*
 * Reports a ship loaded at a refresheable place, by instance id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class LoadShipRefresheableTask() : BaseTask("load_ship_refresheable")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
