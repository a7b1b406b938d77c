/*
 * Reports a ship sent to a dealer; the dealer travels as "dest_id" and the trade as "def_id".
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipDealerTask() : BaseTask("send_ship_dealer")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("dest_id")] public int DealerId { get; set; }
    [JsonPropertyName("amount")] public int Amount { get; set; }
    [JsonPropertyName("def_id")] public int TradeDefId { get; set; }
}
