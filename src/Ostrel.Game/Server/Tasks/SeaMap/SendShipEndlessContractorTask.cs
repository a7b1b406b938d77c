/*
 * Reports a ship sent to a slot of an endless contractor with an amount of one material. The
 * constructor takes five ints in a row, so a swapped pair compiles without a complaint.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipEndlessContractorTask(int shipInstId, int endlessContractorId, int slotId, int materialId, int amount) : BaseTask("send_ship_endless_contractor")
{
    [JsonPropertyName("ship_inst_id")] public int ShipInstId { get; } = shipInstId;
    [JsonPropertyName("endless_contractor_id")] public int EndlessContractorId { get; } = endlessContractorId;
    [JsonPropertyName("slot_id")] public int SlotId { get; } = slotId;
    [JsonPropertyName("material_id")] public int MaterialId { get; } = materialId;
    [JsonPropertyName("amount")] public int Amount { get; } = amount;
}
