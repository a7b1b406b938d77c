/*
 * Tells the server to send a ship to a marketplace; the attributes set the JSON keys, so ObjectId
 * travels as "inst_id".
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipMarketplaceTask() : BaseTask("send_ship_marketplace")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("dest_id")] public int MarketplaceId { get; set; }
    [JsonPropertyName("amount")] public int Amount { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
