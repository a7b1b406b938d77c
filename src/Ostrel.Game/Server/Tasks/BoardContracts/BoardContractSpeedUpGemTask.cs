/*
 * Speeds up a slot's contract for gems; slot_id is written before used_gems.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BoardContractSpeedUpGemTask(int slotId, int gems) : BoardSlotTask("speedup_board_contract_cd_by_gems", slotId)
{
    [JsonPropertyName("used_gems")] public int Gems { get; } = gems;
}
