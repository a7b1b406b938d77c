/*
 * Checks what a player finds again after the server ends at an awkward moment, after time away, or
 * when the disk refuses to write. Most tests save some keys through Played, restart the server
 * without a further save, and compare the next login and push with what was stored. A save names
 * the number of answers the game has taken in and the tasks still open, and from these the server
 * decides what to hand out again. The last two tests drive the save queue and the turn directly,
 * without a server.
 */
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Server.Tests;

public sealed class SavingTests : IDisposable
{
    /// <summary>
    /// A reward the game has received but not yet booked, listed as pending.
    /// </summary>
    private const string Coins = """{"stand_in":{"pending":[{"type":"material","id":1,"amount":70}]}}""";

    private readonly Played _played = new();

    /// <summary>
    /// Stands in the order in which a task passes through these moments. The test compares with
    /// &gt;=, so a new value must go in at its place.
    /// </summary>
    public enum Killed
    {
        BeforeTheSave,
        BeforeTheAnswer,
        BeforeTheAnswerIsSaved,
        AfterTheAnswerIsSaved,
    }

    public void Dispose() => _played.Dispose();

    [Theory]
    [InlineData(Killed.BeforeTheSave, 0)]
    [InlineData(Killed.BeforeTheAnswer, 1)]
    [InlineData(Killed.BeforeTheAnswerIsSaved, 1)]
    [InlineData(Killed.AfterTheAnswerIsSaved, 1)]
    public async Task WhatATaskAsksForComesOnceWheneverTheGameIsKilled(Killed when, int wrecks)
    {
        await _played.Start();
        await _played.Save("""{"level":5}""");
        var task = _played.Task("generate_wreck");
        // The task is stored as open but never sent, so the next login must work it off.
        if (when == Killed.BeforeTheAnswer)
            await _played.Save("{}", task);
        var push = when >= Killed.BeforeTheAnswerIsSaved ? await _played.Send("{}", task) : null;
        if (when == Killed.AfterTheAnswerIsSaved)
            await _played.Save($$"""{"wreck":{{push!["wreck"]!.ToJsonString()}}}""");

        // A login that is killed before its first save leaves no trace either.
        await _played.Start();
        var login = await _played.Start();
        // The wreck may come with the login or with the first push, depending on what was saved,
        // so both are added up. Two would mean that it was made twice.
        Assert.Equal(wrecks, login.Rows("wreck").Count() + (await _played.Send()).Rows("wreck").Count());
        // One wreck puts the next 4 hours off, 14400 seconds. Without one it is due now.
        Assert.Equal(_played.Now + wrecks * 4 * 3600, login.Int("next_wreck"));
    }

    [Fact]
    public async Task ARewardThatWasStillShownIsLeftOnTheQuayUntilItIsBooked()
    {
        await _played.Start();
        await _played.Save(Coins);
        for (var kill = 0; kill < 2; kill++)
        {
            // Killed once with the answer under way, once with its window open.
            Assert.Null((await _played.Start())["stand_in"]);
            // The answer is not saved as booked in either round, so the same 70 must come again
            // after the restart.
            Assert.Equal(70, Assert.Single((await _played.Send()).Rows("items")).Int("amount"));
            if (kill == 1)
                await _played.Save(Coins);
        }
        await _played.Start();
        Assert.Single((await _played.Send()).Rows("items"));
        // Reports the answer as taken in and lists nothing as pending, which is what books the
        // reward.
        await _played.Save("{}");
        await _played.Start();
        Assert.Empty(await _played.Send());
    }

    [Fact]
    public async Task ASaveThatWasWrittenBeforeTheAnswerKeepsTheOwnedStateBeforeIt()
    {
        await _played.Start();
        var task = _played.Task("generate_wreck");
        await _played.Send("""{"level":5}""", task);
        // The 0 says that the game had taken in no answer when it wrote this, although one has
        // been given by now. The server must keep its own state from before that answer together
        // with the new level.
        Assert.True(await _played.Client.Save(0, """{"level":6}"""));
        await _played.Start();
        // The task left open by the earlier save runs again from the older state, so the wreck
        // gets number 1 once more.
        Assert.Equal(1, Assert.Single((await _played.Send()).Rows("wreck")).Int("inst_id"));
    }

    [Fact]
    public async Task WhatTheGameDoesNotWriteStaysAsItWasLastWritten()
    {
        await _played.Start();
        // Not awaited, so the next save can arrive while this one is still waiting to be written.
        // Neither may push out the other's keys.
        _ = _played.Client.Save(0, """{"tilemap":7}""");
        await _played.Save("""{"level":3}""");
        var login = await _played.Start();
        // Neither save writes mat_slot_max, so 300 is what the server itself supplies.
        Assert.Equal((7, 3, 300), (login.Int("tilemap"), login.Int("level"), login.Int("mat_slot_max")));
    }

    [Theory]
    [InlineData(10, 2, 22)]
    [InlineData(10, 9000, 40)]
    [InlineData(55, 2, 55)]
    public async Task SailorsAreBornWhileTheGameIsClosed(int before, int hours, int after)
    {
        await _played.Start();
        await _played.Save($$$"""{"sailors":{{{before}}},"stand_in":{"sailors_per_hour":6,"sailors_max":40}}""");
        _played.Server.Clock.Time += TimeSpan.FromHours(hours);
        // Two hours at 6 add 12 to 10. After 9000 hours the growth stops at the maximum of 40,
        // while 55 is already above it and is not cut down.
        Assert.Equal(after, (await _played.Start()).Int("sailors"));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(28, true)]
    [InlineData(400, true)]
    public async Task AnotherSeasonBeginsItsEventsAnew(int days, bool anew)
    {
        await _played.Start();
        await _played.Save("""
            {"level":9,"gift":{"item":[{"def_id":1}]},"material":{"item":[{"def_id":1,"amount":5},{"def_id":49,"amount":5},{"def_id":50,"amount":5}]},
             "ship":{"item":[{"inst_id":1,"sent":5,"type":"contractor","target_id":671}]},
             "contractor":{"item":[{"def_id":671,"quest_id":3,"player_level":8},{"def_id":670,"quest_id":3,"player_level":8},{"def_id":1,"quest_id":3,"player_level":8}]}}
            """);
        _played.Server.Clock.Time += TimeSpan.FromDays(days);
        var login = await _played.Start();
        Assert.Equal(anew, login["gift"] is null);
        // In a new season materials 49 and 50 fall to 0 and material 1 stays.
        Assert.Equal(anew ? [5, 0, 0] : [5, 5, 5], login.Rows("material").Select(static row => row.Int("amount")));
        // A ship is on its way to the first of them.
        Assert.Equal(anew ? [(1, 9), (3, 8)] : [(3, 8), (3, 8), (3, 8)], login.Rows("contractor").Select(static row => (row.Int("quest_id"), row.Int("player_level"))));

        // A gift saved within the present season must survive the next login, so the clearing
        // happens once and not at each login.
        await _played.Save("""{"gift":{"item":[{"def_id":1}]}}""");
        Assert.NotNull((await _played.Start())["gift"]);
    }

    [Theory]
    [InlineData(true, 40)]
    [InlineData(false, 7)]
    public async Task ShipsNameTheirCaptainsOfTheSystemThatIsOn(bool newCaptains, int captain)
    {
        await _played.Start();
        await _played.Save("""{"captain":{"item":[{"inst_id":7,"def_id":2,"ship_id":1}]},"captain_new":{"item":[{"def_id":40,"ship_id":1}]}}""");
        // Both kinds of captain are saved on ship 1, and the switch is set before the restart. The
        // login then names 40, the def_id of the new one, or 7, the inst_id of the old one.
        _played.Server.Features["new_captains"] = newCaptains;
        var login = await _played.Start();
        Assert.Equal(captain, login.Rows("ship").Single().Int("captain_id"));
        Assert.Equal(newCaptains ? 1 : 0, login.Part("features").Int("new_shipflow"));
    }

    [Fact]
    public async Task ADiskThatRefusesIsTriedAgainAndThePlayerIsTold()
    {
        await _played.Start();
        using var intruder = new SqliteConnection($"Data Source={Path.Combine(_played.Server.DataFolder, "players.db")};Pooling=False");
        intruder.Open();
        // The trigger makes each insert into the table fail as a full disk would, while reading
        // still works.
        new SqliteCommand("CREATE TRIGGER full BEFORE INSERT ON document BEGIN SELECT raise(ABORT, 'disk is full'); END", intruder).ExecuteNonQuery();
        for (var level = 2; level <= 4; level++)
            Assert.False(await _played.Client.Save(0, $$"""{"level":{{level}}}"""));
        var push = (await _played.Client.Synchronize(1, """{"action":"heartbeat"}""")).Part("push");
        Assert.Equal("ACCOUNT_NO_ROOM", push.Rows("items_show_only").Single().Text("flavour_loc"));
        // No save reached the disk, yet the login gives the newest level: the server answers from
        // what is still waiting to be written.
        Assert.Equal(4, (await _played.Client.Login()).Int("level"));

        new SqliteCommand("DROP TRIGGER full", intruder).ExecuteNonQuery();
        // With the trigger gone the waiting save gets through when the server ends, so the new
        // server reads level 4 from the disk.
        Assert.Equal(4, (await _played.Start()).Int("level"));
    }

    [Fact]
    public async Task AFullDiskIsToldOfAgainAndAtTheEndThePlayerMayMakeRoom()
    {
        const int Saves = 400;
        var (told, asked, written) = (0, 0, 0);
        var city = new SavedCity(default, default, 0);
        // The three callbacks tell the player, ask whether to try once more, and log. The question
        // would be answered with no at the fifth time.
        using (var queue = new DocumentQueue(Write, () => told++, () => ++asked < 5, static _ => { }))
        {
            for (var save = 0; save < Saves; save++)
                Assert.False(await queue.Save(1, city));
        }
        // Compared after the using block, since the questions come when the queue closes. 400
        // failures tell the player twice, not 400 times. The write succeeds after the third
        // question, and nothing is asked after that.
        Assert.Equal((2, 3, 1), (told, asked, written));

        // Fails until the player has been asked three times, as if he had then made room.
        void Write(int player, SavedCity save) => written += asked == 3 ? 1 : throw new IOException("The disk is full.");
    }

    [Fact]
    public void ARuleThatFailsIsUndoneAndTheOthersGoOn()
    {
        var world = new World(new ServerOptions { DataFolder = "", Log = static _ => { } }, 0, static _ => new DefinitionsDatabase())
        {
            Rules = [new Counter("a"), new Counter("fails"), new Counter("b")],
        };
        var empty = JsonView.Parse("{}")!.Value;
        var turn = new Turn(1, empty, empty, world);
        turn.Close([], 5);
        // The failing rule had already written to both objects, so its key must be missing from
        // both, while the rule after it has still run. The 5 given to Close appears as the clock.
        Assert.Equal(("""{"clock":5,"a":1,"b":1}""", """{"a":1,"b":1}"""), (turn.Owned.ToJsonString(), turn.Push.ToJsonString()));
    }

    private sealed class Counter(string name) : Rule
    {
        /// <summary>
        /// Writes first and throws afterwards, so that there is something to undo.
        /// </summary>
        public override void Close(Turn turn)
        {
            (turn.Owned[name], turn.Push[name]) = (JsonValue.Create(1), JsonValue.Create(1));
            if (name == "fails")
                throw new InvalidOperationException();
        }
    }
}
