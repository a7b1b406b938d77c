/*
 * Reports a purchase from a ships offer; unlike in the plain ship purchase, the type is left to
 * the caller.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BuyShipsOfferShipTask() : BaseTask("purchase")
{
    [JsonPropertyName("payment_type")] public string PaymentType { get; set; } = "";
    [JsonPropertyName("type")] public string Type { get; set; } = "";
    [JsonPropertyName("item_id")] public int ItemId { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
