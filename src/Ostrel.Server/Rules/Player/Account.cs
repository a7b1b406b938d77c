/*
 * Keeps account state in the turn's owned data: OnTask writes down what the game reports, and
 * Login sends it back. A wish to delete the account is stored with its due time, and
 * IsDueForDeletion tests that time. OnTask also asks for the deletion notice, which Close then
 * pushes; Login pushes it unasked. Login counts the day before it pushes the daily list, so the
 * list includes today.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Server;

/// <summary>What the game only reports and the server keeps: settings, the guide's progress, the days played, a wish to leave.</summary>
internal sealed class Account : Rule
{
    private const string Deletion = "pending_deletion";
    private const string DeletionTime = "delete_will_occure_at";
    private const int DeletionDelay = 30 * ServerClock.SecondsPerDay;
    private const int DaysCounted = 30;

    /// <summary>
    /// Without a pending deletion the left side is null, and comparing null with a number gives
    /// false.
    /// </summary>
    public static bool IsDueForDeletion(JsonView owned, long now) => owned.Object(Deletion)?.Int(DeletionTime) <= now;

    public override void OnTask(Turn turn, PlayerTask task)
    {
        switch (task.Action)
        {
            case "save_settings" when task.Data.Object("settings") is { } settings:
                turn.Owned["settings"] = settings.Thaw().DeepClone();
                break;
            // The same task reports each step on the way; only the last one finishes anything.
            case "finish_personal_guide_task" when task.Data.Flag("task_finished"):
                // Distinct keeps a repeated report from adding twice: "3,5" and another 5 stay
                // "3,5".
                turn.Owned["guide_tasks"] = string.Join(',', FinishedGuideTasks(turn).Append(task.Data.Int("task_id").ToString()).Distinct());
                break;
            case "delete_account":
                // Asking again overwrites the time, so the thirty days start anew.
                turn.Owned[Deletion] = new JsonObject { [DeletionTime] = turn.Now + DeletionDelay };
                turn.Ask(Deletion);
                break;
            case "keep_account":
                turn.Owned.Remove(Deletion);
                break;
        }
    }

    public override void Close(Turn turn)
    {
        if (turn.TakeAsked(Deletion) > 0)
            TellOfDeletion(turn);
    }

    public override void Login(Turn turn)
    {
        CountDay(turn);
        turn.TakeAsked(Deletion);
        TellOfDeletion(turn);
        turn.Push["daily_login"] = turn.Owned.Text("daily_login");
        turn.Push["settings"] = turn.Owned["settings"]?.DeepClone();
        turn.Push["personal_guide"] = Guide(turn);
    }

    /// <summary>
    /// Without RemoveEmptyEntries an empty text would split into one empty id.
    /// </summary>
    private static string[] FinishedGuideTasks(Turn turn) => turn.Owned.Text("guide_tasks").Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static void TellOfDeletion(Turn turn)
    {
        // The node already belongs to the owned data, and a JsonNode can't have a second parent,
        // hence the clone.
        if (turn.Owned[Deletion] is { } deletion)
            turn.Push[Deletion] = deletion.DeepClone();
    }

    /// <summary>One count per day, oldest first; days without a login count 0.</summary>
    private static void CountDay(Turn turn)
    {
        // Both times are cut to whole days before subtracting, so a login just before midnight and
        // one just after are a day apart. This must be read before "last_login" is overwritten.
        var days = turn.Now / ServerClock.SecondsPerDay - turn.Owned.Int("last_login") / ServerClock.SecondsPerDay;
        turn.Owned["last_login"] = turn.Now;
        if (days <= 0)
            return;
        // After a gap of three days this appends 0,0,1. The zeros are capped because no more than
        // the last thirty entries are kept.
        var counts = turn.Owned.Text("daily_login").Split(',').Concat(Enumerable.Repeat("0", Math.Min(days - 1, DaysCounted))).Append("1");
        turn.Owned["daily_login"] = string.Join(',', counts.TakeLast(DaysCounted));
    }

    private static JsonObject Guide(Turn turn)
    {
        // The guide depends on the ship flow, but finished tasks share one list, so switching
        // flows loses none.
        var guideId = PersonalGuideDefinition.IdFor(FeatureFlags.IsOn(turn, FeatureFlags.NewShipflow));
        var guide = turn.Definitions.GetAll<PersonalGuideDefinition>(ObjectType.PersonalGuide).FirstOrDefault(record => record.DefId == guideId);
        var finished = FinishedGuideTasks(turn);
        return new JsonObject
        {
            ["is_active"] = guide is null || guide.Tasks.Any(task => !finished.Contains(task.Id.ToString())) ? 1 : 0,
            ["guide_id"] = guideId,
            ["tasks"] = turn.Owned.Text("guide_tasks"),
        };
    }
}
