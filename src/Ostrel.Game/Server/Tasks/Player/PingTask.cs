/*
 * Sends the action "ping" alone, with no arguments of its own.
 */
namespace Ostrel.Game.Server;

public sealed class PingTask() : BaseTask("ping");
