/*
 * Keeps a running total and a confirmed level for each achievement in the owned state. A total
 * that rises, or a confirmation, leaves an ask under the achievement's news key. Close takes up
 * these asks after a batch and sends what is open and unfinished, while Login sends all that are
 * open. Progress is never stored: Row works it out from the total.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>
/// Counts achievements over the life of an account, those of an event while it runs. Their goals are steps: each level takes its
/// goal off the count, and what is left counts for the next.
/// </summary>
internal sealed class Achievements : Rule
{
    private const string Page = "achievements";
    private const string Total = "total";
    private const string Confirmed = "confirmed";

    public override void OnTask(Turn turn, PlayerTask task)
    {
        foreach (var achievement in Records(turn))
        {
            // The sum is made in long and capped, because near int.MaxValue it would wrap to a
            // negative number, which Raise ignores.
            if (task.Action == "confirm_achievement" && task.Data.Int("def_id") == achievement.DefId)
                Confirm(turn, achievement);
            else if (GoalOf(achievement).CountIn(turn, task, Page) is > 0 and var count)
                Raise(turn, achievement, (int)Math.Min(int.MaxValue, (long)Account(turn, achievement.DefId).Int(Total) + count));
        }
    }

    public override void Close(Turn turn)
    {
        foreach (var achievement in Records(turn))
        {
            // HasChanged must come first: it books what the player holds and uses up the ask, even
            // when the entry is then not sent.
            if (HasChanged(turn, achievement) && IsOpen(turn, achievement) && !IsDone(turn, achievement))
                turn.Push.List(TagName.Achievement).Add(Row(turn, achievement));
        }
    }

    public override void Login(Turn turn)
    {
        turn.Push[TagName.Achievement] = new JsonObject { ["item"] = new JsonArray() };
        foreach (var achievement in Records(turn))
        {
            // Called for its effects alone: possessions enter the total before the row is built,
            // and a pending ask is used up.
            HasChanged(turn, achievement);
            if (!IsOpen(turn, achievement))
                continue;
            var row = Row(turn, achievement);
            (row["confirmed_level"], row["done"]) = (Account(turn, achievement.DefId).Int(Confirmed), IsDone(turn, achievement) ? 1 : 0);
            turn.Push.AddRow(TagName.Achievement, row);
        }
    }

    private static IEnumerable<AchievementDefinition> Records(Turn turn) =>
        turn.Definitions.GetAll<AchievementDefinition>(ObjectType.Achievement).Where(static achievement => achievement.TotalLevels > 0);

    private static JsonObject Account(Turn turn, int defId) => turn.Owned.Part(Page).Part($"{defId}");

    private static Goal GoalOf(AchievementDefinition achievement) => new(achievement.Action, achievement.ObjectDefId);

    private static string News(int defId) => $"{TagName.Achievement} {defId}";

    private static bool IsDone(Turn turn, AchievementDefinition achievement) => Account(turn, achievement.DefId).Int(Confirmed) >= achievement.TotalLevels;

    /// <summary>
    /// True when nothing is required. A required id that Records does not yield keeps the
    /// achievement closed.
    /// </summary>
    private static bool IsOpen(Turn turn, AchievementDefinition achievement) =>
        achievement.ReqAchievIds.All(id => Records(turn).Any(before => before.DefId == id && IsDone(turn, before)));

    /// <summary>Since the game heard of it last. It is taken that it hears of it now.</summary>
    private static bool HasChanged(Turn turn, AchievementDefinition achievement)
    {
        Raise(turn, achievement, GoalOf(achievement).HeldIn(turn));
        return turn.TakeAsked(News(achievement.DefId)) > 0;
    }

    /// <summary>
    /// The total only rises, so possessions that shrink take nothing back. An event's achievement
    /// stands still while its event is not running.
    /// </summary>
    private static void Raise(Turn turn, AchievementDefinition achievement, int total)
    {
        var account = Account(turn, achievement.DefId);
        if (total <= account.Int(Total) || (achievement.HasEvent && !Events.IsRunning(turn, achievement.EventId)))
            return;
        account[Total] = total;
        turn.Ask(News(achievement.DefId));
    }

    /// <summary>
    /// Followers are asked for because they may open now without any change to their own totals.
    /// </summary>
    private static void Confirm(Turn turn, AchievementDefinition achievement)
    {
        var account = Account(turn, achievement.DefId);
        account[Confirmed] = Math.Min(account.Int(Confirmed) + 1, achievement.TotalLevels);
        turn.Ask(News(achievement.DefId));
        foreach (var follower in IsDone(turn, achievement) ? achievement.UnlocksAchievs : [])
            turn.Ask(News(follower));
    }

    private static JsonObject Row(Turn turn, AchievementDefinition achievement)
    {
        var account = Account(turn, achievement.DefId);
        var level = Math.Min(account.Int(Confirmed) + 1, achievement.TotalLevels);
        // With goals of 10 and 20, a total of 25 and one level confirmed, level is 2, used is 10
        // and progress is 15. The last level's own goal is never taken off.
        var used = achievement.Levels.Take(level - 1).Sum(step => step.GetAmount(turn.Document.Int("active_event_start_level"), turn.Player));
        return new JsonObject { ["def_id"] = achievement.DefId, ["level"] = level, ["progress"] = Math.Max(0, account.Int(Total) - used) };
    }
}
