using System.Globalization;
using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <summary>
/// A voyage counts when it begins. One that is called back takes no count back, but whoever has counted it counts of the next voyages
/// of its kind only what they have more. This rule comes after all who count.
/// </summary>
internal sealed class Recalls : Rule
{
    /// <summary>By ship, what each goal would owe if she turned round.</summary>
    private const string Voyages = "voyages";

    /// <summary>By goal, what was counted and never made.</summary>
    private const string CalledBack = "called_back";

    /// <summary>What a task adds to a goal beyond what that still owes.</summary>
    public static int Count(Turn turn, PlayerTask task, string book, Goal goal)
    {
        var count = goal.AllIn(turn, task);
        if (count == 0 || !task.IsSend)
            return count;
        var key = $"{book} {goal.Type} {goal.ObjectId}";
        VoyageOf(turn, task)[key] = count;
        return Math.Max(0, count - turn.Owned.Part(CalledBack).Int(key));
    }

    public override void OnTask(Turn turn, PlayerTask task)
    {
        var owed = turn.Owned.Part(CalledBack);
        if (task.IsSend)
        {
            foreach (var key in owed.Select(static goal => goal.Key).ToList())
            {
                var madeUp = Math.Min(owed.Int(key), GoalOf(key).AllIn(turn, task));
                VoyageOf(turn, task).TryAdd(key, madeUp);
                owed[key] = owed.Int(key) - madeUp;
            }
        }
        else if (task.Action == "cancel_ship")
        {
            foreach (var (key, count) in VoyageOf(turn, task))
                owed[key] = owed.Int(key) + (int)count!;
        }
        // She has turned round, reached her place, or been there and back for gems.
        if (task.Action is "cancel_ship" or "speedup_ship" || task.Action.Contains("load_ship_", StringComparison.Ordinal))
            turn.Owned.Part(Voyages).Remove(ShipOf(task));
    }

    private static string ShipOf(PlayerTask task) => $"{task.Data.Int(task.Data.Has("ship_inst_id") ? "ship_inst_id" : "inst_id")}";

    private static JsonObject VoyageOf(Turn turn, PlayerTask task) => turn.Owned.Part(Voyages).Part(ShipOf(task));

    private static Goal GoalOf(string key) => key.Split(' ') is [_, var type, var id] ? new(type, int.Parse(id, CultureInfo.InvariantCulture)) : default;
}
