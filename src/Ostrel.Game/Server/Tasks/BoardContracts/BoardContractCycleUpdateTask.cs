/*
 * Sends a bare action: without properties, DataAsString returns an empty text.
 */
namespace Ostrel.Game.Server;

public sealed class BoardContractCycleUpdateTask() : BaseTask("board_contract_cycle_update");
