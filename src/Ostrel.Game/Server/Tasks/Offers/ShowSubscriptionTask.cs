/*
 * Reports that a subscription was shown, by its definition id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ShowSubscriptionTask() : BaseTask("show_subscription")
{
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
