/*
 * Speeds up a slot's contract by a video reward, without any gems.
 */
namespace Ostrel.Game.Server;

public sealed class BoardContractSpeedUpVideoRewardTask(int slotId) : BoardSlotTask("speedup_board_contract_cd_by_videoreward", slotId);
