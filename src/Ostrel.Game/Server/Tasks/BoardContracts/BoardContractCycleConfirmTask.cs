/*
 * Confirms a chest: the action names the chest, the payload the cycle.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BoardContractCycleConfirmTask(int cycleId) : BaseTask("confirm_board_contract_chest")
{
    [JsonPropertyName("cycle_id")] public int CycleId { get; } = cycleId;
}
