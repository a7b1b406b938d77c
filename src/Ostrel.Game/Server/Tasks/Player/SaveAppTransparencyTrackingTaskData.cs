/*
 * Sends the action "save_app_transparency" alone, with no arguments of its own.
 */
namespace Ostrel.Game.Server;

public sealed class SaveAppTransparencyTrackingTaskData() : BaseTask("save_app_transparency");
