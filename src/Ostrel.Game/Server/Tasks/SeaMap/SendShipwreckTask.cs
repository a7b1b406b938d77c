/*
 * Tells the server to send a ship to a wreck, with nothing but the two ids.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipwreckTask() : BaseTask("send_ship_wreck")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("dest_id")] public int WreckId { get; set; }
}
