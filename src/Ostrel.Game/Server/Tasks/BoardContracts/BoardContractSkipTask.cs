/*
 * Skipping a contract goes over the wire as an exchange.
 */
namespace Ostrel.Game.Server;

public sealed class BoardContractSkipTask(int slotId) : BoardSlotTask("exchange_board_contract", slotId);
