using System.Collections.Frozen;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <summary>
/// What the server does on a task: it keeps what it owns and answers what the game waits for. All else that a task tells
/// is already in the document that the running game saves, so an action without a line here only needs its "OK".
/// </summary>
internal static class TaskActions
{
    private const long DeletionDelay = 30 * ServerClock.SecondsPerDay;

    private static readonly FrozenDictionary<string, Action<TaskContext>> ByName = new Dictionary<string, Action<TaskContext>>
    {
        ["save_settings"] = context => context.Owned.SaveSettings(context.Task.GetProperty("settings")),
        ["switch_ship_flow"] = context => context.Owned.SwitchShipflow(context.Number("enabled") == 1),
        ["finish_personal_guide_task"] = FinishGuideTask,
        ["delete_account"] = context =>
            context.Push["pending_deletion"] = context.Owned.AnnounceDeletion(context.Now + DeletionDelay),
        ["keep_account"] = context => context.Owned.KeepAccount(),
        ["refresh_daily_quest"] = context => context.Push["quest_system"] = new JsonObject { ["daily_quest"] = QuestBook.DailyQuest(context.Now) },
    }.ToFrozenDictionary();

    public static void Run(string action, TaskContext context)
    {
        if (ByName.TryGetValue(action, out var run))
            run(context);
    }

    private static void FinishGuideTask(TaskContext context)
    {
        // The same task reports each step on the way; only the last one finishes anything.
        if (context.Number("task_finished") == 1)
            context.Owned.FinishGuideTask(context.Number("task_id"));
    }
}
