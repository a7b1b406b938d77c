using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>
/// The competition of the week: counts what the player's ships bring home, and ranks him among the neighbours. It ends by the
/// clock alone. A prize that is not taken while the result is shown is left on the quay.
/// </summary>
internal sealed class Leaderboards : Rule
{
    private const string Feature = "leaderboard";

    /// <summary>By the material of the goal, in shiploads, so that the neighbours grow with the player.</summary>
    private const string LastResults = "leaderboard_results";

    private const string Points = "points";
    private const string Done = "done";
    private const string ConfirmedAt = "confirmed_at";
    private const string UpdatedAt = "progress_updated_at";

    private static readonly Figures Tuned = Tuning.Section<Figures>("leaderboard");

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (Current(turn) is not var (board, entry))
            return;
        if (task.Action == "confirm_leaderboard_rewards" && task.Data.Int("leaderboard_id") == board.DefId && turn.Now >= board.EndTime)
            entry[ConfirmedAt] = turn.Now;
        if (task.Action == "update_leaderboard")
            turn.Ask(TagName.ChallengeSystem);
        var points = board.StartTime <= turn.Now && turn.Now < board.EndTime
            ? new Goal(ProgressTypes.CollectAmountOfMaterialXFromShip, board.GoalObjectId).CountIn(turn, task, Feature)
            : 0;
        if (points > 0)
            (entry[Points], entry[UpdatedAt]) = ((int)Math.Min(int.MaxValue, (long)entry.Int(Points) + points), turn.Now);
        if (points > 0 || task.Action is "heartbeat" or "update_leaderboard" or "leaderboard_finish")
            turn.Ask(TagName.Leaderboard);
        // The game offers the prize by its own clock. Only a task of a later time shows that no claim is on its way any more.
        if (task.Time >= board.EndTime && !IsShown(turn, board, task.Time))
            Settle(turn);
    }

    public override void Close(Turn turn)
    {
        Conclude(turn);
        var hasBegun = Begin(turn);
        if (turn.TakeAsked(TagName.Leaderboard) > 0 || hasBegun)
            Push(turn);
        // Only news of the challenges gives the competition its slot among them.
        if (turn.TakeAsked(TagName.ChallengeSystem) > 0 || hasBegun)
            turn.Push.Part(TagName.ChallengeSystem);
    }

    public override void Settle(Turn turn)
    {
        Conclude(turn);
        if (Current(turn) is var (board, _) && turn.Now >= board.EndTime && !IsShown(turn, board, turn.Now))
            TakeDown(turn);
    }

    public override void ChangeSeason(Turn turn) => TakeDown(turn);

    public override void Login(Turn turn)
    {
        Begin(turn);
        Push(turn);
    }

    private static (LeaderBoardDefinition Board, JsonObject Entry)? Current(Turn turn) =>
        turn.Owned[TagName.Leaderboard] is JsonObject entry
        && turn.Definitions.GetDefinition<LeaderBoardDefinition>(ObjectType.Leaderboard, entry.Int("def_id"), logMissingDefinition: false) is { } board
            ? (board, entry)
            : null;

    private static bool IsShown(Turn turn, LeaderBoardDefinition board, int time) => board.IsShown(time, Events.IsRunning(turn, board.EventId, time));

    private static bool Begin(Turn turn)
    {
        if (Current(turn) is not null || !FeatureFlags.IsOn(turn, Feature))
            return false;
        var board = turn.Definitions.GetAll<LeaderBoardDefinition>(ObjectType.Leaderboard).FirstOrDefault(board => IsShown(turn, board, turn.Now));
        // Whoever comes after the end has no part in it, also not in its result.
        if (board is null || turn.Level < board.PlayerLevelLimit || turn.Now >= board.EndTime)
            return false;
        var loads = Standings.TypicalAfter(turn.Owned.Part(LastResults).Int($"{board.GoalObjectId}"), Tuned.Loads.GetValueOrDefault(board.GoalObjectId, Tuned.OtherLoads));
        turn.Owned[TagName.Leaderboard] = new JsonObject { ["def_id"] = board.DefId, ["typical"] = (int)(loads * turn.Player.MedianCapacity) };
        return true;
    }

    private static List<Standing> Ranking(Turn turn, LeaderBoardDefinition board, JsonObject entry) =>
        new Standings(board.StartTime, board.EndTime, entry.Int("typical")).At(turn, entry.Int(Points));

    private static void Conclude(Turn turn)
    {
        if (Current(turn) is not var (board, entry) || turn.Now < board.EndTime || entry.Int(Done) == 1)
            return;
        entry[Done] = 1;
        turn.Ask(TagName.Leaderboard);
        if (entry.Int(Points) == 0)
            return;
        turn.Owned.Part(LastResults)[$"{board.GoalObjectId}"] = Math.Max(1, entry.Int(Points) / Math.Max(1, turn.Player.MedianCapacity));
        var place = Ranking(turn, board, entry).First(static standing => standing.IsPlayer).Place;
        foreach (var prize in board.GetPlacements(place).Take(1).SelectMany(static band => band.Rewards).Where(prize => prize.FitsLevel(turn.Level)))
        {
            var row = Rewards.Row(prize);
            row["source_type"] = SourceType.LeaderboardReward;
            entry.List("rewards").Add(row);
        }
    }

    private static void TakeDown(Turn turn)
    {
        var title = Current(turn)?.Board.TitleLoc;
        if (!turn.Owned.Remove(TagName.Leaderboard, out var removed) || removed is not JsonObject entry || entry.Int(ConfirmedAt) > 0)
            return;
        foreach (var prize in entry.List("rewards").OfType<JsonObject>())
            Presents.Owe(turn, prize, title);
    }

    private static void Push(Turn turn)
    {
        if (Current(turn) is not var (board, entry))
            return;
        var standings = turn.Push.Part(TagName.Leaderboard).Part("item").Part($"{board.DefId}");
        (standings[Done], standings["end_time"]) = (entry.Int(Done), board.EndTime);
        foreach (var standing in Ranking(turn, board, entry))
        {
            var row = new JsonObject
            {
                ["player_id"] = standing.Id,
                ["name"] = standing.Name,
                ["progress"] = standing.Points,
                ["placement"] = standing.Place,
                ["finished_at"] = entry.Int(Done) == 1 ? board.EndTime : 0,
            };
            if (standing.IsPlayer)
                (row[ConfirmedAt], row[UpdatedAt], row["rewards"]) = (entry.Int(ConfirmedAt), entry.Int(UpdatedAt), entry.List("rewards").DeepClone());
            standings.AddRow("player", row);
        }
    }

    /// <param name="Loads">What the neighbours bring home of a material until the player has a result of his own.</param>
    private sealed record Figures(Dictionary<int, int> Loads, int OtherLoads);
}
