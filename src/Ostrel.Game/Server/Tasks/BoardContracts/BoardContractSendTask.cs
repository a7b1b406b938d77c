/*
 * Finishes the contract in one slot; BoardSlotTask supplies the slot_id.
 */
namespace Ostrel.Game.Server;

public sealed class BoardContractSendTask(int slotId) : BoardSlotTask("finish_board_contract", slotId);
