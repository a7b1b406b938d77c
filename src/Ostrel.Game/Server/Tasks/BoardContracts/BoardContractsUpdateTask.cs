/*
 * Has no data, so the batch holds just action and time.
 */
namespace Ostrel.Game.Server;

public sealed class BoardContractsUpdateTask() : BaseTask("board_contracts_update");
