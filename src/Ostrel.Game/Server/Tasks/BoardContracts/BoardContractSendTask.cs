using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BoardContractSendTask(int slotId) : BaseTask("finish_board_contract")
{
    [JsonPropertyName("slot_id")] public int SlotId { get; } = slotId;
}
