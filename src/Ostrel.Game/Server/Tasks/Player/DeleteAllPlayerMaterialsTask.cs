/*
 * Asks for the removal of all player materials, without own arguments.
 */
namespace Ostrel.Game.Server;

public sealed class DeleteAllPlayerMaterialsTask() : BaseTask("delete_all_player_materials");
