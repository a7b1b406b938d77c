/*
 * Reports a ship sent to an outpost, with its crew.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class OutpostSendShipTask() : BaseTask("send_ship_outpost")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    /// <summary>
    /// Travels as "player_level", so the server reads this value under that key.
    /// </summary>
    [JsonPropertyName("player_level")] public int MedianLevel { get; set; }
    [JsonPropertyName("crew")] public int SailorsSent { get; set; }
    [JsonPropertyName("outpost_id")] public int OutpostId { get; set; }
}
