using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BoardContractSpeedUpGemTask(int slotId, int gems) : BaseTask("speedup_board_contract_cd_by_gems")
{
    [JsonPropertyName("slot_id")] public int SlotId { get; } = slotId;
    [JsonPropertyName("used_gems")] public int Gems { get; } = gems;
}
