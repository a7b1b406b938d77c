/*
 * Reports the activation of a subscription by its definition and that of its price.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ActivateSubscriptionTask() : BaseTask("activate_subscription")
{
    [JsonPropertyName("def_id")] public int DefId { get; set; }
    [JsonPropertyName("price_def_id")] public int PriceDefId { get; set; }
}
