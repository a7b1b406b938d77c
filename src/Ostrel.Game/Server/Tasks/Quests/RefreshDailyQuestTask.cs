/*
 * Asks for a daily quest refresh, without arguments of its own.
 */
namespace Ostrel.Game.Server;

public sealed class RefreshDailyQuestTask() : BaseTask("refresh_daily_quest");
