using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BoardContractSkipTask(int slotId) : BaseTask("exchange_board_contract")
{
    [JsonPropertyName("slot_id")] public int SlotId { get; } = slotId;
}
