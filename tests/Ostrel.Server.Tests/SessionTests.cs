/*
 * Runs a real server in process and speaks to it through game clients, to pin down what a session
 * keeps, repeats and refuses. xUnit builds a new instance of the class for each test, so each one
 * has its own TestServer, data folder and clock. The tests move the clock, restart the server on
 * the same folder and compare the next login with what was sent before. After a login the batches
 * of Synchronize are numbered from 1, and Save carries the number of the last batch it includes.
 */
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Ostrel.Server.Tests;

public sealed class SessionTests : IDisposable
{
    private const string Heartbeat = """{"action":"heartbeat","time":1}""";

    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    /// <summary>
    /// Settings, guide progress, feature switch and saved city must all survive a restart, and the
    /// same device must get the same player back.
    /// </summary>
    [Fact]
    public async Task SamePlayerComesBackAfterRestart()
    {
        var client = _server.NewClient();
        var first = await client.Login();
        Assert.Equal(("OK", 1, client.SessionId), ((string?)first["result"], (int?)first["level"], (string?)first["session_id"]));
        Assert.Equal("{\"is_active\":1,\"guide_id\":2,\"tasks\":\"\"}", first["personal_guide"]!.ToJsonString());

        // One batch carries four actions. Of the two guide tasks only number 2 is sent as
        // finished, so the later login must list "2" alone.
        await client.Synchronize(
            1,
            """{"action":"save_settings","settings":{"music":false,"scale":750},"time":1}""",
            """{"action":"finish_personal_guide_task","task_id":1,"task_finished":0,"time":1}""",
            """{"action":"finish_personal_guide_task","task_id":2,"task_finished":1,"time":1}""",
            """{"action":"switch_ship_flow","enabled":0,"time":1}""");
        first["level"] = 7;
        // Not awaited: closing the server must write what still waits.
        _ = client.Save(1, first.ToJsonString());
        // The restart disposes the old server, which has to write the waiting save, and opens a
        // new one on the same folder. The old client belongs to the disposed server, so a new one
        // is made below.
        _server.Restart();
        _server.Clock.Time += TimeSpan.FromDays(3);

        var again = _server.NewClient();
        var second = await again.Login();
        Assert.Equal(client.PlayerId, again.PlayerId);
        Assert.Equal(7, (int?)second["level"]);
        Assert.Equal("{\"music\":false,\"scale\":750}", second["settings"]!.ToJsonString());
        Assert.Equal("{\"is_active\":1,\"guide_id\":1,\"tasks\":\"2\"}", second["personal_guide"]!.ToJsonString());
        Assert.Equal(0, (int?)second["features"]!["new_shipflow"]);
        Assert.Equal("1,0,0,1", (string?)second["daily_login"]);
        // Three days have gone by on the clock, yet last_regen must still be the time of the first
        // login.
        Assert.Equal((long)first["time"]!, (long)second["last_regen"]!);
    }

    /// <summary>
    /// The definitions are given out of order, with chapter 2 before chapter 1, so the right
    /// chapter can't come from taking the first record. A new player is at level 1: the xp reward
    /// with min_level 2 is left out, and the daily quest is announced for level 4, the from_level
    /// of its task.
    /// </summary>
    [Fact]
    public async Task NewPlayerFindsTheFirstChapterAndTheGuide()
    {
        const string Task = """
            "from_level":1,"to_level":9,"object_id":3,"progress_type":"collect_barrel_x"
            """;
        _server.RestartWith(
            ("quest", $$"""
                {"def_id":2,"type":"story","stage_number":2},
                {"def_id":1,"type":"story","stage_number":1,"task_count":3,"reward_chest_id":5,
                 "tasks":{"task":[{"def_id":8,"required_progress":1,{{Task}}},{"def_id":9,"required_progress":2,{{Task}}}]} },
                {"def_id":3,"type":"daily","tasks":{"task":[{"def_id":1,"from_level":4}]} }
                """),
            ("chest", """{"def_id":5,"rewards":{"reward":[{"type":"material","id":1,"amount":150,"max_level":-1},{"type":"xp","amount":9,"min_level":2,"max_level":-1}]}}"""),
            ("personal_guide", """{"def_id":2,"tasks":{"task":[{"id":1},{"id":2}]}}"""));
        var client = _server.NewClient();
        var login = await client.Login();
        // The text is broken over lines for reading, and ReplaceLineEndings joins it again to
        // match the compact JSON. The reset time 1782950400 is midnight UTC on 2 July 2026, twelve
        // hours after the clock's start. A task that needs 1 is not progressive, one that needs 2
        // is.
        Assert.Equal(
            """
            {"upcoming_quests":{"item":[{"quest_type":"story","at_level":1,"def_id":1},{"quest_type":"daily","at_level":4}]},
            "quests":{"quest":[{"def_id":1,"reward_taken":0,"seen":0,"task":[
            {"def_id":8,"id":1,"progress_type":"collect_barrel_x","object_id":3,"progress":0,"required_progress":1,"is_progressive":0},
            {"def_id":9,"id":2,"progress_type":"collect_barrel_x","object_id":3,"progress":0,"required_progress":2,"is_progressive":1}],
            "reward":[{"type":"material","id":1,"amount":150}]}]},
            "daily_quest":{"reset_at":1782950400,"seen_completed_task_ids":"","waiting_points":0}}
            """.ReplaceLineEndings(""),
            login["quest_system"]!.ToJsonString());

        // The guide has two tasks and must stay active until both are finished. Each round logs in
        // anew, which is why the batch number is 1 both times.
        for (var task = 1; task <= 2; task++)
        {
            Assert.Equal(1, (int?)(await client.Login())["personal_guide"]!["is_active"]);
            await client.Synchronize(1, $$"""{"action":"finish_personal_guide_task","task_id":{{task}},"task_finished":1,"time":1}""");
            await client.Save(1);
        }
        Assert.Equal(0, (int?)(await client.Login())["personal_guide"]!["is_active"]);
    }

    /// <summary>
    /// A batch sent again gets its first answer and isn't carried out again; a batch that skips a
    /// number is refused.
    /// </summary>
    [Fact]
    public async Task BatchIsWorkedOffOnce()
    {
        var client = _server.NewClient();
        await client.Login();
        var deletion = client.Batch(1, """{"action":"delete_account","reason_id":0,"time":1}""");
        var first = await client.Ask("client.synchronize", deletion);
        Assert.NotNull(first["push"]!["pending_deletion"]);
        Assert.Equal("""[{"action":"keep_account","result":"OK"}]""", (await client.Synchronize(2, """{"action":"keep_account","time":1}"""))["task"]!.ToJsonString());

        // A minute passes so that an answer worked out afresh could differ in its times. The
        // repeated batch 1 must give the same text, and must not bring back the deletion that
        // batch 2 has taken away.
        _server.Clock.Time += TimeSpan.FromMinutes(1);
        Assert.Equal(first.ToJsonString(), (await client.Ask("client.synchronize", deletion)).ToJsonString());
        // Batch 4 comes before 3 and gets error 1001. The refusal uses up no number, so batch 3 is
        // still accepted afterwards.
        Assert.Equal(1001, (int?)(await client.Synchronize(4, Heartbeat))["error_code"]);
        Assert.Equal(3, (int?)(await client.Synchronize(3, Heartbeat))["task_id"]);
        await client.Save(3);
        Assert.Null((await client.Login())["pending_deletion"]);
    }

    [Fact]
    public async Task NewerLoginReplacesTheSession()
    {
        // Both clients use the default device id and are therefore the same player.
        var (old, young) = (_server.NewClient(), _server.NewClient());
        await old.Login();
        // A mobile login alone takes nothing over: the old session goes on working, and the young
        // client still gets 1008. Only client.login below ends the old session, which then gets
        // 1009.
        await young.MobileLogin();
        Assert.Equal("OK", (string?)(await old.Synchronize(1, Heartbeat))["result"]);
        Assert.Equal(1008, (int?)(await young.Synchronize(1, Heartbeat))["error_code"]);

        await young.Ask("client.login");
        Assert.Equal(1009, (int?)(await old.Synchronize(2, Heartbeat))["error_code"]);
        Assert.Equal(1009, (int?)(await old.Ask("client.login"))["error_code"]);
        // The replaced client's save is turned down, so the level stays 1 and doesn't become 99.
        Assert.False(await old.Save(1, """{"level":99}"""));
        Assert.Equal(1, (int?)(await young.Ask("client.login"))["level"]);
    }

    /// <summary>
    /// After a restart with the clock 400 days back, time goes on one second after the last one
    /// given out. If the clock is set back while the server runs, time stands still, and then
    /// counts the next 5 seconds from there: 1 + 5 = 6.
    /// </summary>
    [Fact]
    public async Task TimeNeverRunsBackwards()
    {
        var before = (long)(await _server.NewClient().Login())["time"]!;
        _server.Clock.Time -= TimeSpan.FromDays(400);
        _server.Restart();
        Assert.Equal(before + 1, (long)(await _server.NewClient().Login())["time"]!);

        _server.Clock.Time -= TimeSpan.FromHours(1);
        Assert.Equal(before + 1, (long)(await _server.NewClient().Login())["time"]!);
        _server.Clock.Time += TimeSpan.FromSeconds(5);
        Assert.Equal(before + 6, (long)(await _server.NewClient().Login())["time"]!);
    }

    /// <summary>Each step is a start with the clock so many days off; the city is saved, and the game stays closed for an hour.</summary>
    [Theory]
    [InlineData(new[] { 3650, 0, 0, 0 }, 2)]
    [InlineData(new[] { 0, 5000, 5000, 0 }, 3)]
    [InlineData(new[] { 5000, 5000, 5000 }, 2)]
    [InlineData(new[] { 0, -400, -400, 0 }, 3)]
    public async Task AWrongDateNeitherStopsTheTimeNorThrowsItForward(int[] daysOff, int hoursPassed)
    {
        var (right, times) = (_server.Clock.Time, new List<long>());
        foreach (var days in daysOff)
        {
            // The number of logins so far is also the number of hours since the first start, so
            // the true time moves on one hour a step, whatever the days are off.
            _server.Clock.Time = right.AddDays(days).AddHours(times.Count);
            _server.Restart();
            var client = _server.NewClient();
            times.Add((int)(await client.Login())["time"]!);
            Assert.True(await client.Save(0));
        }
        // Only the sum from first to last login is checked, with two seconds to spare. With 3650,
        // 0, 0, 0 there are three gaps, but the one in which the date falls back adds no hour,
        // which leaves 2.
        Assert.InRange(times[^1] - times[0] - hoursPassed * 3600, 0, 2);
    }

    [Fact]
    public void AFullDiskIsNamedAndNothingIsHalfWritten()
    {
        var folder = Path.Combine(_server.DataFolder, "full");
        using var database = new Database(folder, static _ => { });
        // At SQLite's default page size of 4096 bytes, 20 pages hold 81,920 bytes: enough for the
        // first row, far too little for the million bytes of the second.
        database.Number("PRAGMA max_page_count = 20");
        var error = Assert.Throws<SqliteException>(() => database.Together(() =>
            database.Run("INSERT INTO device VALUES (zeroblob(10), 1)") + database.Run("INSERT INTO device VALUES (zeroblob(1000000), 2)")));
        // 13 is SQLITE_FULL. The count of 0 shows that the first insert, which had fitted, was
        // undone together with the second.
        Assert.Equal(13, error.SqliteErrorCode);
        Assert.Equal(0, database.Number("SELECT count(*) FROM device"));
    }

    /// <summary>
    /// The fixture's own server is still running on the folder, so a second start must fail, with a
    /// message that names the folder.
    /// </summary>
    [Fact]
    public void SecondGameOnTheSameFolderIsTurnedAway()
    {
        var error = Assert.Throws<DataFolderInUseException>(
            () => StandInServer.Start(new ServerOptions { DataFolder = _server.DataFolder }));
        Assert.Contains(_server.DataFolder, error.Message, StringComparison.Ordinal);
    }
}
