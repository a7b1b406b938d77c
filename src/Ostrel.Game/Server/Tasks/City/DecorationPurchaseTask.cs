/*
 * Buys a skin for a decoration slot: def_id is the slot and item_id the skin, while the payment
 * type is fixed.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class DecorationPurchaseTask(int slotDefId, int skinDefId) : BaseTask("purchase")
{
    [JsonPropertyName("payment_type")] public string PaymentType => "standard";
    [JsonPropertyName("type")] public string Type => "decoration_skin";
    [JsonPropertyName("def_id")] public int SlotDefId { get; } = slotDefId;
    [JsonPropertyName("item_id")] public int SkinDefId { get; } = skinDefId;
}
