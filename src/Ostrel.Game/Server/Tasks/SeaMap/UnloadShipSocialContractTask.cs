/*
 * Tells the server to unload the ship "inst_id" for a social contract.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class UnloadShipSocialContractTask() : BaseTask("unload_ship_social_contract")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
