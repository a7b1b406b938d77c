/*
 * Tells the server to unload the ship "inst_id" at a global contractor.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class UnloadShipGlobalContractorTask() : BaseTask("unload_ship_global_contractor")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
