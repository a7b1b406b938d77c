using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BoardContractSpeedUpVideoRewardTask(int slotId) : BaseTask("speedup_board_contract_cd_by_videoreward")
{
    [JsonPropertyName("slot_id")] public int SlotId { get; } = slotId;
}
