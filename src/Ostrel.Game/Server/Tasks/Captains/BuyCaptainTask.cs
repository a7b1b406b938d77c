/*
 * Buys a captain through the shared action "purchase", told apart by its type; price_def_id goes
 * beside the captain's def_id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BuyCaptainTask() : BaseTask("purchase")
{
    [JsonPropertyName("payment_type")] public string PaymentType { get; set; } = "";
    [JsonPropertyName("type")] public string Type => "captain";
    [JsonPropertyName("def_id")] public int DefId { get; set; }
    [JsonPropertyName("price_def_id")] public int PriceDefId { get; set; }
}
