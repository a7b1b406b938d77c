/*
 * Reports a vintage offer's activation, with separate definition ids for offer and item.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ActivateVintageOfferTask() : BaseTask("activate_vintage_offer")
{
    [JsonPropertyName("item_def_id")] public int ItemDefId { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
