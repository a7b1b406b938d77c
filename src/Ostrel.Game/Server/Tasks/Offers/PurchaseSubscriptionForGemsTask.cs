/*
 * Reports a subscription bought for gems, by its definition and that of its price.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class PurchaseSubscriptionForGemsTask() : BaseTask("purchase_subscription_for_gems")
{
    [JsonPropertyName("def_id")] public int DefId { get; set; }
    [JsonPropertyName("price_def_id")] public int PriceDefId { get; set; }
}
