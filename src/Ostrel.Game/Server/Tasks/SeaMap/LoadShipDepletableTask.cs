/*
 * Reports a ship loaded at a depletable place, by instance id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class LoadShipDepletableTask() : BaseTask("load_ship_depletable")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
