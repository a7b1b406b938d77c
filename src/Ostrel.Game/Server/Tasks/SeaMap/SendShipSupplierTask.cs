/*
 * Tells the server to send a ship to a supplier; "dest_id" carries the supplier's definition id,
 * beside the material and amount.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipSupplierTask() : BaseTask("send_ship_supplier")
{
    [JsonPropertyName("material_id")] public int MaterialId { get; set; }
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("dest_id")] public int SupplierDefId { get; set; }
    [JsonPropertyName("amount")] public int Amount { get; set; }
}
