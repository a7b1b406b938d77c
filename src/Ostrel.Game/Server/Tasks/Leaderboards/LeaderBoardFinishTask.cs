/*
 * Reports a leaderboard finish by its action name, without own arguments.
 */
namespace Ostrel.Game.Server;

public sealed class LeaderBoardFinishTask() : BaseTask("leaderboard_finish");
