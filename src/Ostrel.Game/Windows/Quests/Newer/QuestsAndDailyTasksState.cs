namespace Ostrel.Game.Windows;

/// <summary>The tabs of the quest window.</summary>
public static class QuestsAndDailyTasksState
{
    public const string Quests = "QuestsAndDailyTasks.QUESTS";
    public const string DailyTasks = "QuestsAndDailyTasks.DAILY_TASKS";
}
