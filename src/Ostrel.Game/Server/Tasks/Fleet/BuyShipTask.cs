/*
 * Reports a ship purchase; other tasks share the action "purchase", so the fixed type tells them
 * apart.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BuyShipTask() : BaseTask("purchase")
{
    [JsonPropertyName("payment_type")] public string PaymentType { get; set; } = "";
    [JsonPropertyName("type")] public string Type => "ship";
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
