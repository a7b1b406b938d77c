/*
 * Reports a ship sent to a global contractor for one objective, with the material and amount.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipGlobalContractorTask() : BaseTask("send_ship_global_contractor")
{
    [JsonPropertyName("objective_type")] public string ObjectiveType { get; set; } = "";
    [JsonPropertyName("debug_seed")] public string Seed { get; set; } = "";
    [JsonPropertyName("material_id")] public int MaterialId { get; set; }
    [JsonPropertyName("global_contractor_id")] public int ContractorId { get; set; }
    [JsonPropertyName("objective_amount")] public int ObjectiveAmount { get; set; }
    /// <summary>
    /// The ship travels as "ship_inst_id" here, while the plain contractor's task uses "inst_id";
    /// the keys are not interchangeable.
    /// </summary>
    [JsonPropertyName("ship_inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("amount")] public int Amount { get; set; }
    [JsonPropertyName("objective_id")] public int ObjectiveId { get; set; }
}
