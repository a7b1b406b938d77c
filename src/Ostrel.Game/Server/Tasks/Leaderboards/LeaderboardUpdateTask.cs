/*
 * Asks for a leaderboard update by action name, without own arguments.
 */
namespace Ostrel.Game.Server;

public sealed class LeaderboardUpdateTask() : BaseTask("update_leaderboard");
