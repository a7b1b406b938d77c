/*
 * Tells the server to unload the ship "inst_id" at an endless contractor.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class UnloadShipEndlessContractorTask() : BaseTask("unload_ship_endless_contractor")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
