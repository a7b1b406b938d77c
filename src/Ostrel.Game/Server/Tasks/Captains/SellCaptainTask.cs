/*
 * Sells the captain in inst_id and sends the player's level along.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SellCaptainTask() : BaseTask("sell_captain")
{
    [JsonPropertyName("inst_id")] public int InstId { get; set; }
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
}
