/*
 * Asks the server to activate the board contract cycle that the caller names.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BoardContractCycleActivateTask(int cycleId) : BaseTask("activate_board_contract_cycle")
{
    [JsonPropertyName("cycle_id")] public int CycleId { get; } = cycleId;
}
