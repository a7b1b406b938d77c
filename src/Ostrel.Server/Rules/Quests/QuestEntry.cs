/*
 * Wraps the JSON of one quest without copying it, so every mark and every step of progress goes
 * straight into the node that the caller keeps. Begin builds a fresh quest from its definition.
 * Deeds and possessions both pass through Raise, whose result tells the quest line whether the
 * game must hear of it.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>A quest that was handed out. It is kept in the shape in which the game is told of it.</summary>
internal sealed class QuestEntry(JsonObject json)
{
    private const string Videos = "videoad_task_viewed_times";

    /// <summary>
    /// The live node itself. A JsonNode can have only one parent, so it must be detached or cloned
    /// before it is put elsewhere.
    /// </summary>
    public JsonObject Json => json;

    public int DefId => json.Int("def_id");

    public bool IsTaken => json.Int("reward_taken") == 1;

    /// <summary>Collected or not. A watched video counts as one.</summary>
    public int FinishedTasks => Tasks.Count(HasReachedGoal) + json.Int(Videos);

    private IEnumerable<JsonObject> Tasks => json.List("task").OfType<JsonObject>();

    public static QuestEntry Begin(Turn turn, QuestDefinition quest, IEnumerable<QuestTaskDefinition> tasks) => new(new JsonObject
    {
        ["def_id"] = quest.DefId,
        ["reward_taken"] = 0,
        ["seen"] = 0,
        ["task"] = tasks.Select(static (task, index) => new JsonObject
        {
            ["def_id"] = task.DefId,
            ["id"] = index + 1,
            ["progress_type"] = task.ProgressType,
            ["object_id"] = task.ObjectId,
            ["progress"] = 0,
            ["required_progress"] = task.RequiredProgress,
            ["is_progressive"] = task.RequiredProgress > 1 ? 1 : 0,
        }).ToJsonArray(),
        ["reward"] = Rewards.OfChest(turn, quest.RewardChestId, turn.Level),
    });

    public bool HasReached(int taskDefId) => Tasks.Any(task => task.Int("def_id") == taskDefId && HasReachedGoal(task));

    /// <summary>True when some task has come nearer to its goal.</summary>
    public bool Count(Turn turn, PlayerTask deed, string book) => Raise((goal, progress) => progress + goal.CountIn(turn, deed, book));

    /// <inheritdoc cref="Count"/>
    public bool CountPossessions(Turn turn) => Raise((goal, _) => goal.HeldIn(turn));

    public void MarkSeen() => json["seen"] = 1;

    /// <summary>
    /// Set and not added to, so a repeated report still counts as one finished task.
    /// </summary>
    public void MarkVideoWatched() => json[Videos] = 1;

    public void MarkTaken() => json["reward_taken"] = 1;

    private static bool HasReachedGoal(JsonObject task) => task.Int("progress") >= task.Int("required_progress");

    /// <summary>
    /// Visits all unfinished tasks, so one deed can advance several. Progress is capped at the goal
    /// and never falls: at 3 of 5, a count of 7 stores 5, and a count of 2 changes nothing.
    /// </summary>
    private bool Raise(Func<Goal, int, int> count)
    {
        var raised = false;
        foreach (var task in Tasks.Where(static task => !HasReachedGoal(task)))
        {
            var before = task.Int("progress");
            var progress = Math.Min(count(new Goal(task.Text("progress_type"), task.Int("object_id")), before), task.Int("required_progress"));
            if (progress > before)
                (task["progress"], raised) = (progress, true);
        }
        return raised;
    }
}
