/*
 * Sends the action "heartbeat" alone, with no arguments of its own.
 */
namespace Ostrel.Game.Server;

public sealed class HeartbeatTask() : BaseTask("heartbeat");
