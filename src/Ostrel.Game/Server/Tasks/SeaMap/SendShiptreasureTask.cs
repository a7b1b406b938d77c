/*
 * Tells the server to send a ship to a treasure, with nothing but the two ids.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShiptreasureTask() : BaseTask("send_ship_treasure")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("dest_id")] public int TreasureId { get; set; }
}
