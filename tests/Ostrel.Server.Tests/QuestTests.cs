/*
 * Plays story chapters, daily lists and achievements against a small set of definitions and checks
 * what the server pushes or answers at login. A test starts the player, sends tasks in a chosen
 * order, moves the server's clock where days matter, and reads the quests out of the answer with
 * the helpers at the end. Order within a batch counts: a barrel before a claim belongs to the old
 * quest, one after it to the next. A restart without a save shows what the server works out again
 * from the stored document.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Server.Tests;

/// <summary>The story, the quests of the days and the achievements, as the server hands them out and counts them.</summary>
public sealed class QuestTests : IDisposable
{
    /// <summary>
    /// The tasks of the daily lists start at level 4, so a player below it would get none of them.
    /// </summary>
    private const string Level4 = """{"level":4}""";

    private readonly Played _played = new();

    public QuestTests()
    {
        // Numbers the tasks from 1 in the order given: Tasks(4, "a", "b") yields def_id 1 and 2,
        // each asking for 2 of object 6 from level 4 to 99.
        static string Tasks(int fromLevel, params string[] types) => "\"tasks\":{\"task\":[" + string.Join(',', types.Select((type, index) =>
            $$"""{"def_id":{{index + 1}},"progress_type":"{{type}}","object_id":6,"required_progress":2,"from_level":{{fromLevel}},"to_level":99}""")) + "]}";
        const string One = "\"task_count\":1,\"min_tasks_finished_for_reward\":1,\"reward_chest_id\":1";
        // Both daily lists share these tasks, so the tests tell them apart by def_id, 101 or 102.
        // Task 1 is the barrel.
        var daily = Tasks(4, "collect_barrel_x", "collect_amount_of_material_x_anywhere");
        // Takes away the archive of real definitions that Played's constructor put to use, before
        // the small tables are given.
        File.Delete(Path.Combine(_played.Server.ContentFolder, "0123.zip"));
        _played.Server.RestartWith(
            ("quest", $$"""
                {"def_id":1,"type":"story","stage_number":1,{{One}},{{Tasks(1, "collect_barrel_x")}} },
                {"def_id":2,"type":"story","stage_number":2,{{One}},{{Tasks(1, "collect_barrel_x")}} },
                {"def_id":3,"type":"story","stage_number":3,{{One}},{{Tasks(3, "have_building_x_upgraded_on_level")}} },
                {"def_id":101,"type":"daily","task_count":2,"min_tasks_finished_for_reward":1,"reward_chest_id":1,{{daily}} },
                {"def_id":102,"type":"daily","task_count":2,"min_tasks_finished_for_reward":1,"reward_chest_id":1,{{daily}} }
                """),
            ("building", """{"def_id":6}"""),
            ("chest", """{"def_id":1}"""),
            ("material", """{"def_id":4,"limited":1},{"def_id":6,"limited":1}"""),
            ("personal_guide", """{"def_id":2}"""),
            ("achievement", """
                {"def_id":1,"action":"collect_times_from_any_boat","unlocks_achievements":"2","levels":{"level":[{"id":1,"amount":2},{"id":2,"amount":3}]}},
                {"def_id":2,"action":"collect_times_from_any_boat","req_achievement_ids":"1","levels":{"level":[{"id":1,"amount":50}]}},
                {"def_id":3,"action":"collect_times_from_any_boat","event_id":9,"levels":{"level":[{"id":1,"amount":1}]}}
                """));
    }

    /// <summary>
    /// Makes a new task at each use, so it carries the time the server's clock shows at that
    /// moment.
    /// </summary>
    private JsonObject Barrel => _played.Task("confirm_barrel");

    public void Dispose() => _played.Dispose();

    [Fact]
    public async Task ChapterFollowsChapterToTheEnd()
    {
        await _played.Start();
        // Three barrels show as 2, because progress stops at the required number.
        Assert.Equal([(1, 2)], Quests(await _played.Send("{}", Barrel, Barrel, Barrel)));
        Assert.Empty(await _played.Send("{}", _played.Task("instafinish_quest", """{"quest_def_id":1}""")));

        // What is done after the claim counts for the next chapter, and a claim sent twice takes only one.
        Assert.Equal([(2, 1)], Quests(await _played.Send("{}", Barrel, Finish(1), Finish(1), Barrel)));

        // The claim is taken although chapter 2 stands at 1 of 2. Chapter 3 begins at level 3, so
        // no quest is open and the answer names it as upcoming.
        var waiting = await _played.Send("{}", Finish(2));
        Assert.Empty(Quests(waiting));
        Assert.Equal("""{"quest_type":"story","at_level":3,"def_id":3}""", waiting.Part("quest_system").Rows("upcoming_quests").Single().ToJsonString());

        // No task reports the building. Its progress is read from the saved document, and the new
        // level opens the chapter.
        Assert.Equal([(3, 1)], Quests(await _played.Send("""{"level":3,"building":{"item":[{"def_id":6,"level":1}]}}""")));
        // With the building gone again nothing is pushed, so the game is not told of a lower
        // progress.
        Assert.Empty(await _played.Send("""{"building":{"item":[]}}"""));

        // After the last chapter there is no level to wait for, which at_level tells with -1.
        var end = (await _played.Send("{}", Finish(3))).Part("quest_system");
        Assert.Equal((1, -1), (end.Int("no_more_story_quests"), end.Rows("upcoming_quests").Single().Int("at_level")));
    }

    [Fact]
    public async Task AClaimThatWasSavedAndNeverSentIsTakenOnce()
    {
        await _played.Start();
        // The tasks are stored as open but never synchronized, so the login itself has to work
        // them off: two barrels fill chapter 1 and the claim opens chapter 2 at 0.
        await _played.Save("{}", Barrel, Barrel, Finish(1));

        Assert.Equal([(2, 0)], Quests(await _played.Start()));
        // Nothing was saved since, so this login starts from the same open tasks and must come to
        // the same chapter, not one further.
        Assert.Equal([(2, 0)], Quests(await _played.Start()));
    }

    [Fact]
    public async Task EachDayHasAnotherQuestOfWhatThePlayerCanDo()
    {
        await _played.Start();
        var first = await _played.Send(Level4);
        var today = Daily(first)!;
        // The definition has two tasks, but the one for the limited material 6 is left out of the
        // list.
        Assert.Equal("collect_barrel_x", (string?)Assert.Single(today.List("task"))!["progress_type"]);

        // The game's clock is a second ahead.
        _played.Server.Clock.Time = DateTimeOffset.FromUnixTimeSeconds(ResetAt(first) - 1);
        // The refresh comes one second before the reset and must be taken as the next day's
        // already.
        var second = await _played.Send(Level4, _played.Task("refresh_daily_quest"));
        Assert.NotEqual(today.Int("def_id"), Daily(second)!.Int("def_id"));
        // The reset moves on by exactly one day from the old one, not from the moment of the early
        // refresh.
        Assert.Equal(ResetAt(first) + 86400, ResetAt(second));

        await _played.Save(Level4);
        _played.Server.Clock.Time += TimeSpan.FromDays(365);
        var late = await _played.Start();
        // There are two daily lists, so the one that differs from the last handed out is the first
        // again, even after a year.
        Assert.Equal(today.Int("def_id"), Daily(late)!.Int("def_id"));
        // After a long absence the reset is set anew and lies within the coming day, not a day
        // after the stored one.
        Assert.InRange(ResetAt(late) - _played.Now, 1, 86400);
    }

    [Fact]
    public async Task AnEarnedDailyRewardWaitsPastMidnight()
    {
        await _played.Start();
        var id = Daily(await _played.Send(Level4))!.Int("def_id");
        // Made once and sent again the next morning, so it then still carries the time of the
        // first day.
        var collect = _played.Task("seen_daily_quest_tasks", """{"task_def_id":1}""");
        // The collection comes before the first barrel, when task 1 is at 0 of 2, so nothing is
        // noted as collected.
        Assert.Equal("", Collected(await _played.Send(Level4, collect, Barrel)));
        await _played.Send(Level4, Barrel);

        _played.Server.Clock.Time += TimeSpan.FromDays(1);
        // The list was filled the day before and its chest not taken, so the refresh leaves it in
        // place. Collecting twice notes the task once, as "1" and not "1,1".
        var morning = await _played.Send(Level4, _played.Task("refresh_daily_quest"), collect, collect);
        Assert.Equal((id, "1"), (Daily(morning)!.Int("def_id"), Collected(morning)));

        // Taking the chest makes room for the present day's list, which starts with nothing
        // collected.
        var next = await _played.Send(Level4, Finish(id));
        Assert.Equal("", Collected(next));
        // Once that list is claimed too, the push holds no daily list, for there is no third one
        // to follow on the same day.
        Assert.Null(Daily(await _played.Send(Level4, Finish(Daily(next)!.Int("def_id")))));

        await _played.Save(Level4);
        // At login the claimed list is handed out again, marked as taken, so the game can show
        // that the day is done.
        Assert.Equal(1, Daily(await _played.Start())!.Int("reward_taken"));
    }

    [Fact]
    public async Task BehindAnUntakenChestEachDayHasItsListAndNoneThatIsEarnedIsLost()
    {
        await _played.Start();
        var first = Daily(await _played.Send(Level4))!.Int("def_id");
        // Two barrels earn the first list. Its chest stays untaken until the claim further down,
        // and the later days queue up behind it.
        await _played.Send(Level4, Barrel, Barrel);

        // The second day's list stays unfinished, the third day's does not.
        await PassMidnight();
        await _played.Send(Level4, Barrel);
        await PassMidnight();
        await _played.Send(Level4, Barrel, Barrel);
        await _played.Save(Level4);
        _played.Server.Clock.Time += TimeSpan.FromDays(1);
        Assert.Equal(first, Daily(await _played.Start())!.Int("def_id"));
        // Counts for the fourth day's list, which is still hidden behind the first.
        await _played.Send(Level4, Barrel);

        var third = Quests(await _played.Send(Level4, Finish(first))).Single();
        // The ids 101 and 102 add up to 203, so 203 - first is the other list. Its progress of 2
        // shows that it is the third day's: the second day's had reached 1 and was dropped.
        Assert.Equal((203 - first, 2), third);
        // Behind it comes the fourth day's list, with the first id again and the one barrel of
        // that day.
        Assert.Equal([(first, 1)], Quests(await _played.Send(Level4, Finish(third.Id))));

        // Moves to the next day and checks that the untaken list is still the one shown.
        async Task PassMidnight()
        {
            _played.Server.Clock.Time += TimeSpan.FromDays(1);
            Assert.Equal(first, Daily(await _played.Send(Level4, _played.Task("refresh_daily_quest")))!.Int("def_id"));
        }
    }

    [Fact]
    public async Task AnAchievementCarriesItsSurplusAndOpensItsFollower()
    {
        // Achievement 2 needs the first one and is kept back until that is confirmed to its end.
        Assert.Equal([1, 3], (await _played.Start()).Rows("achievement").Select(static row => row.Int("def_id")));
        var confirm = _played.Task("confirm_achievement", """{"def_id":1}""");

        // The six count for achievement 1 but not for 3, which belongs to event 9 and is therefore
        // missing from the push.
        Assert.Equal("""[{"def_id":1,"level":1,"progress":6}]""", await Pushed([.. Enumerable.Repeat(_played.Task("finish_boat_prod"), 6)]));
        // Level 1 costs 2 of the 6, and the remaining 4 carry over to level 2.
        Assert.Equal("""[{"def_id":1,"level":2,"progress":4}]""", await Pushed(confirm));
        // Confirming the last level opens the follower, which starts with the full 6 and not with
        // what the first had left over.
        Assert.Equal("""[{"def_id":2,"level":1,"progress":6}]""", await Pushed(confirm));

        await _played.Save("{}");
        // A finished achievement keeps the progress it had at its last level, 4, and is marked as
        // done.
        Assert.Equal(
            """{"def_id":1,"level":2,"progress":4,"confirmed_level":2,"done":1}""", (await _played.Start()).Rows("achievement").First().ToJsonString());

        async Task<string> Pushed(params JsonObject[] tasks) => (await _played.Send("{}", tasks)).List("achievement").ToJsonString();
    }

    private static IEnumerable<JsonObject> Entries(JsonObject answer) => answer.Part("quest_system").Part("quests").List("quest").OfType<JsonObject>();

    /// <summary>
    /// Reads the progress of the first task alone, which is enough because the lists handed out
    /// here have one task.
    /// </summary>
    private static List<(int Id, int Progress)> Quests(JsonObject answer) =>
        [.. Entries(answer).Select(static quest => (quest.Int("def_id"), (int)quest["task"]![0]!["progress"]!))];

    /// <summary>
    /// The definitions above give daily lists ids over 100 and chapters ids below. Two daily lists
    /// in one answer would make this throw, so it also checks that there is at most one.
    /// </summary>
    private static JsonObject? Daily(JsonObject answer) => Entries(answer).SingleOrDefault(static quest => quest.Int("def_id") > 100);

    private static int ResetAt(JsonObject answer) => answer.Part("quest_system").Part("daily_quest").Int("reset_at");

    private static string Collected(JsonObject answer) => answer.Part("quest_system").Part("daily_quest").Text("seen_completed_task_ids");

    private JsonObject Finish(int id) => _played.Task("finish_quest", $$"""{"quest_def_id":{{id}}}""");
}
