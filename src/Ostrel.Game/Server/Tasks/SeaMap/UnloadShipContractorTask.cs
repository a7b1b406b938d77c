/*
 * Tells the server to unload the ship "inst_id" at a contractor.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class UnloadShipContractorTask() : BaseTask("unload_ship_contractor")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
