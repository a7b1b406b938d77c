/*
 * Plays challenges and the leaderboard against a test server, once through nearly a whole season
 * of 28 days and then at the edges where runs and boards open or end. The constructor puts the
 * clock two hours into a season, and the tests move it on from there. Each Send carries the
 * player's level and a list of tasks; Runs, Standing and Own read the push that answers, and Join
 * and Take turn ids found there into the next tasks. A leaderboard takes points in the first days
 * of a week, then shows its result until the next one begins.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Server.Tests;

/// <summary>Challenges and the leaderboard, with the game's own definitions.</summary>
public sealed class ChallengeTests : IDisposable
{
    private const string Level10 = """{"level":10}""";
    /// <summary>
    /// These are slot numbers; slot 1 holds the tutorial. Group is also compared with
    /// challenge_def_id, to find the runs that have to be joined.
    /// </summary>
    private const int Personal = 2, Group = 3;

    private readonly Played _played = new();

    public ChallengeTests() =>
        _played.Server.Clock.Time = DateTimeOffset.FromUnixTimeSeconds(SeasonCalendar.StartOf(_played.Now) + 2 * ServerClock.SecondsPerHour);

    /// <summary>Ten points, and goods for every leaderboard.</summary>
    private JsonObject Voyage => _played.Task(
        "unload_ship_upgradeable", deed: """{"object":1,"goods":[{"id":1,"amount":90},{"id":4,"amount":30},{"id":5,"amount":30}]}""");

    public void Dispose() => _played.Dispose();

    [Fact]
    public async Task AllSeasonLongEverySlotIsFilledAndEveryRewardIsOfferedOnce()
    {
        var runs = new Dictionary<int, JsonObject>();
        var (rewards, prizes) = (new List<(string Kind, int Run, int Milestone)>(), new List<string>());
        List<JsonObject> next = [];
        await _played.Start();
        // This makes 223 rounds, three hours apart: the first at hour 2 of the season, the last at
        // hour 668 of 672.
        for (var step = 0; step < 28 * 8 - 1; step++, Pass(hours: 3))
        {
            // What the last push called for goes first, so that a run is joined before the three
            // voyages count.
            var push = await _played.Send(Level10, [.. next, Voyage, Voyage, Voyage, _played.Task("heartbeat")]);
            next = [];
            foreach (var run in Runs(push))
            {
                var id = run.Int("incremented_id");
                // Keeps the latest state of each run seen, since a push need not name them all and
                // the check of the slots below looks at all of them.
                runs[id] = run;
                if (run.Int("challenge_def_id") == Group && run.Int("joined") == 0)
                    next.Add(Join(id));
                foreach (var reward in run.Part("player").List("rewards").OfType<JsonObject>().Where(static reward => reward.Int("taken") == 0))
                {
                    // A reward that still showed as untaken after its claim would be added twice
                    // and fail the distinct check at the end.
                    rewards.Add((reward.Text("from_challenge_type"), id, reward.Int("for_milestone_id")));
                    next.Add(Take(id, reward.Int("for_milestone_id")));
                }
            }
            var (board, standings) = Assert.Single(push.Part("leaderboard").Part("item"));
            Assert.Equal(Enumerable.Range(1, 20), standings!.AsObject().Rows("player").Select(static row => row.Int("placement")));
            if (Own(push) is var own && own.List("rewards").Count > 0 && own.Int("confirmed_at") == 0)
            {
                prizes.Add(board);
                next.Add(_played.Task("confirm_leaderboard_rewards", $$"""{"leaderboard_id":{{board}}}"""));
            }
            Assert.False(push.ContainsKey("items"));
            // Exactly one known run per slot must cover the present moment. The end is exclusive,
            // so one run may start in the second in which another ends.
            Assert.All([Personal, Group], slot =>
                Assert.Single(runs.Values, run => run.Int("slot_id") == slot && run.Int("start_time") <= _played.Now && _played.Now < run.Int("end_time")));
        }

        Assert.Distinct(rewards);
        Assert.Equal(["1", "2", "3", "4"], prizes);
        Assert.Equal((3, 3), (rewards.Count(static reward => reward.Kind == "tutorial"), rewards.Count(static reward => reward.Kind == "everyone")));
        Assert.InRange(rewards.Count(static reward => reward.Kind == "personal"), 23, 25);
    }

    [Fact]
    public async Task NothingCountsBeforeItsSlotIsOpenAndJoined()
    {
        await _played.Start();
        Assert.Empty(Runs(await _played.Send("""{"level":6}""")));
        var group = Runs(await _played.Send(Level10)).First(static run => run.Int("slot_id") == Group).Int("incremented_id");
        var first = await _played.Send(Level10, [.. Enumerable.Range(0, 12).Select(_ => Voyage)]);
        // Twelve voyages are worth 120 points, but the run stops at 100.
        Assert.Equal([(1, 100, 1)], Standing(first));

        var tutorial = Runs(first).First().Int("incremented_id");
        // The rewards are taken ahead of the voyage in the same message; the personal run opens in
        // between and gets the ten points.
        Assert.Equal([(Personal, 10, 1)], Standing(await _played.Send(Level10, Take(tutorial, 1), Take(tutorial, 2), Take(tutorial, 3), Voyage)));

        Pass(hours: 6 * 24);
        // The id belongs to the run seen six days before, so joining it does not join the run that
        // is now in the slot.
        Assert.Contains((Group, 0, 0), Standing(await _played.Send(Level10, Join(group), Voyage)));
    }

    [Fact]
    public async Task TheLeaderboardEndsByTheClockAndLeavesAForgottenPrizeOnTheQuay()
    {
        await _played.Start();
        // Intersect keeps the order of the push, so this also checks that the leaderboard comes
        // before the challenges.
        Assert.Equal(["leaderboard", "challenge_system"], (await _played.Send(Level10)).Select(static push => push.Key).Intersect(["leaderboard", "challenge_system"]));

        // Neither the finish nor the claim takes effect while the board is open; only the voyage
        // counts, for 60. The voyage five days later comes after the end and adds nothing.
        var early = Own(await _played.Send(Level10, Voyage, _played.Task("leaderboard_finish"), _played.Task("confirm_leaderboard_rewards", """{"leaderboard_id":1}""")));
        Assert.Equal((60, 0, 0), (early.Int("progress"), early.List("rewards").Count, early.Int("confirmed_at")));

        Pass(hours: 5 * 24);
        var result = Own(await _played.Send(Level10, Voyage));
        Assert.Equal((60, 20), (result.Int("progress"), result.Int("placement")));

        Pass(hours: 2 * 24);
        var present = Assert.Single((await _played.Send(Level10)).Rows("items"));
        Assert.Equal((result.List("rewards")[0]!.AsObject().Int("amount"), "LDB_TITLE"), (present.Int("amount"), present.Text("title_loc")));
        Assert.False((await _played.Send(Level10)).ContainsKey("items"));
    }

    [Fact]
    public async Task WhoeverComesAfterTheEndHasNoPartInTheLeaderboardUntilTheNext()
    {
        await _played.Start();
        await _played.Send("""{"level":7}""");
        Pass(hours: 5 * 24);
        Assert.False((await _played.Send(Level10)).ContainsKey("leaderboard"));
        await _played.Save(Level10);
        Assert.False((await _played.Start()).ContainsKey("leaderboard"));

        Pass(hours: 2 * 24);
        // The pattern "is var" matches whatever it gets and only names the row for the second
        // value, so the 1 is never used.
        Assert.Equal((0, 0), (Own(await _played.Send(Level10)) is var own ? own.Int("progress") : 1, own.Int("confirmed_at")));
    }

    [Fact]
    public async Task APrizeThatWasClaimedInTheLastSecondIsNotLeftOnTheQuayToo()
    {
        await _played.Start();
        await _played.Send(Level10);
        await _played.Send(Level10, Voyage);
        // From hour 2, 166 hours less one second lead to the last second of the first week, when
        // the result is out but not yet claimed.
        _played.Server.Clock.Time += TimeSpan.FromHours(7 * 24 - 2) - TimeSpan.FromSeconds(1);
        Assert.NotEmpty(Own(await _played.Send(Level10)).List("rewards"));
        // Both tasks are made before the week turns and sent after it. The heartbeat goes first,
        // so one push is answered in the new week before the claim arrives.
        var (heartbeat, claim) = (_played.Task("heartbeat"), _played.Task("confirm_leaderboard_rewards", """{"leaderboard_id":1}"""));

        _played.Server.Clock.Time += TimeSpan.FromSeconds(2);
        JsonObject[] answers = [await _played.Send(Level10, heartbeat), await _played.Send(Level10, claim), await _played.Send(Level10)];

        Assert.DoesNotContain(answers, static push => push.ContainsKey("items"));
        Assert.Equal("2", answers[^1].Part("leaderboard").Part("item").Single().Key);
    }

    private static IEnumerable<JsonObject> Runs(JsonObject push) => push.Part("challenge_system").List("challenges").OfType<JsonObject>();

    private static IEnumerable<(int Slot, int Points, int Joined)> Standing(JsonObject push) =>
        Runs(push).Select(static run => (run.Int("slot_id"), run.Part("player").Int("progress"), run.Int("joined")));

    /// <summary>
    /// Only the player's own row has the member "rewards", which is there even while the list is
    /// empty. Single throws unless the push holds exactly one board.
    /// </summary>
    private static JsonObject Own(JsonObject push) =>
        push.Part("leaderboard").Part("item").Single().Value!.AsObject().Rows("player").Single(static row => row.ContainsKey("rewards"));

    private JsonObject Join(int run) => _played.Task("join_player_challenge", $$"""{"challenge_incremental_id":{{run}}}""");

    private JsonObject Take(int run, int milestone) =>
        _played.Task("take_challenge_reward", $$"""{"for_challenge_id":{{run}},"for_milestone_id":{{milestone}}}""");

    private void Pass(int hours) => _played.Server.Clock.Time += TimeSpan.FromHours(hours);
}
