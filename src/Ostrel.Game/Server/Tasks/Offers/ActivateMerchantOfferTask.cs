/*
 * Reports the activation of a merchant offer by its definition id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ActivateMerchantOfferTask() : BaseTask("activate_merchant_offer")
{
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
