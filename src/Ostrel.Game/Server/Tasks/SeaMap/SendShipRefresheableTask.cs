/*
 * Tells the server to send a ship to a refresheable; ObjectId travels as "ship_inst_id" here,
 * where SendShipMarketplaceTask writes it as "inst_id".
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipRefresheableTask() : BaseTask("send_ship_refresheable")
{
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("refresheable_def_id")] public int RefresheableDefId { get; set; }
    [JsonPropertyName("ship_inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("amount")] public int Amount { get; set; }
}
