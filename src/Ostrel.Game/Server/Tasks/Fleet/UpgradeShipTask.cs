/*
 * Reports a ship upgrade; both type strings start empty, so the caller fills them before the task
 * is queued.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class UpgradeShipTask() : BaseTask("upgrade_ship")
{
    [JsonPropertyName("upgrade_type")] public string UpgradeType { get; set; } = "";
    [JsonPropertyName("payment_type")] public string PaymentType { get; set; } = "";
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
