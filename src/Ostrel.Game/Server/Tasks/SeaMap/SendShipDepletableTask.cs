/*
 * Reports a ship sent to a depletable place, whose definition id travels as "dest_id", with an
 * amount.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipDepletableTask() : BaseTask("send_ship_depletable")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("dest_id")] public int DepletableDefId { get; set; }
    [JsonPropertyName("amount")] public int Amount { get; set; }
}
