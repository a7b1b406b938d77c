/*
 * Reports a ship sent to a dealer under the newer action name; beyond what the older dealer task
 * carries, it names the input and the player's level.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipDealerNewTask() : BaseTask("send_ship_dealer_new")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("dest_id")] public int DealerId { get; set; }
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("input_id")] public int InputId { get; set; }
    [JsonPropertyName("amount")] public int Amount { get; set; }
    [JsonPropertyName("def_id")] public int TradeDefId { get; set; }
}
