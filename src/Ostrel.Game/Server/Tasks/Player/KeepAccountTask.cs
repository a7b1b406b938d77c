/*
 * Sends the action "keep_account" alone, with no arguments of its own.
 */
namespace Ostrel.Game.Server;

public sealed class KeepAccountTask() : BaseTask("keep_account");
