/*
 * Tests what the server adds to a player's game of its own accord: levels, daily quests, wrecks,
 * neighbours' wishes, rewards and envoys' objectives. Most tests start a Played session, send a
 * document with optional tasks, and read the push that comes back. The list of the day is drawn on
 * a bare Turn instead, which allows hundreds of seeds, and tests that need their own tables or
 * switches start a separate TestServer. The server keeps state between sends, so the order of
 * sends within a test matters.
 */
using System.IO.Compression;
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using static Ostrel.Game.Definitions.ProgressTypes;

namespace Ostrel.Server.Tests;

/// <summary>What the server decides and draws in the main game.</summary>
public sealed class DrawTests : IDisposable
{
    /// <summary>
    /// Sent as the deed of a finished boat, it makes material 3 known to the player.
    /// </summary>
    private const string Fish = """{"goods":[{"id":3,"amount":1},{"id":1,"amount":1}]}""";

    private readonly Played _played = new();

    public void Dispose() => _played.Dispose();

    /// <summary>
    /// The push names the level reached, not each one passed: 49 points fall one short of level 2,
    /// and 275 lead from 1 straight to 4.
    /// </summary>
    [Theory]
    [InlineData(1, 49, null)]
    [InlineData(1, 50, 2)]
    [InlineData(1, 275, 4)]
    public async Task ExperienceRaisesThePlayer(int level, double xp, int? reached)
    {
        await _played.Start();
        Assert.Equal(reached, (int?)(await _played.Send($$"""{"level":{{level}},"xp":{{xp}}}"""))["level_up"]);
    }

    [Fact]
    public async Task TheLastLevelIsNeverLeft()
    {
        await _played.Start();
        // Far more experience than any level needs must still end at a level that has a
        // definition, and from there no further rise may be pushed.
        var top = (await _played.Send("""{"xp":1e15}""")).Int("level_up");
        Assert.NotNull(_played.Definitions.GetDefinition(ObjectType.LevelUp, top));
        Assert.Null((await _played.Send($$"""{"level":{{top}}}"""))["level_up"]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AChapterAsksForTheBoardOnlyWhereThereIsOne(bool hasBoard)
    {
        // With the switch off, the chapter loses its board task and keeps only the barrel task, so
        // the count falls from 2 to 1.
        using var server = new TestServer { Features = { ["board_contracts"] = hasBoard } };
        server.RestartWith(("quest", """
            {"def_id":1,"type":"story","stage_number":1,"task_count":2,"tasks":{"task":[
             {"def_id":1,"progress_type":"finish_any_board_contract","required_progress":1},{"def_id":2,"progress_type":"collect_barrel_x","required_progress":1}]}}
            """));
        var chapter = (await server.NewClient().Login()).Part("quest_system").Part("quests").List("quest").Single()!.AsObject();
        Assert.Equal(hasBoard ? 2 : 1, chapter.List("task").Count);
    }

    /// <summary>The steelworks is a building of the kind 4, the tavern 6, the lighthouse 10. The contractor 670 comes with a festival.</summary>
    [Theory]
    [InlineData("""{"building":{"item":[{"def_id":4},{"def_id":6},{"def_id":10}]},"contractor":{"item":[{"def_id":655,"done":1},{"def_id":670}]}}""", null)]
    [InlineData("""{"contractor":{"item":[{"def_id":655,"quest_id":7}]}}""", FinishAnyQuestOfContractorX)]
    [InlineData("""{"endless_contractor":{"item":[{"def_id":2}]}}""", FinishAnyQuestOfContractorX)]
    [InlineData("""{"building":{"item":[{"def_id":4,"level":1}]}}""", CollectTimesMaterialXFromAnyBuilding)]
    [InlineData("""{"building":{"item":[{"def_id":6,"level":1}]}}""", UseChargeOfCaptainX)]
    [InlineData("""{"building":{"item":[{"def_id":10,"level":1}]}}""", CollectSocialContracts)]
    public void TheListOfTheDayIsFullAtEachLevelAndAsksOnlyForWhatCanBeDone(string city, string? possible)
    {
        // These four kinds each need something in the city. The buildings in the first case have
        // no level and its contractors are done or belong to a festival, so none of the four may
        // appear there.
        string[] needy = [FinishAnyQuestOfContractorX, CollectTimesMaterialXFromAnyBuilding, UseChargeOfCaptainX, CollectSocialContracts];
        HashSet<string> asked = [];
        for (var draw = 0; draw < 10 * 38; draw++)
        {
            var (document, owned) = (JsonNode.Parse(city)!.AsObject(), JsonNode.Parse("""{"known_goods":[3,4,5,6]}""")!.AsObject());
            (document["level"], owned.Part("daily")["last_def_id"]) = (4 + draw / 10, 101 + draw % 2);
            var world = new World(new ServerOptions { DataFolder = "", Seed = draw }, 0, _ => _played.Definitions) { Rules = [new DailyQuests()] };
            var turn = new Turn(1, document.Freeze(), owned.Freeze(), world);
            turn.Close([], now: 1);

            var tasks = turn.Push.Part("quest_system").Part("quests").List("quest").Single()!["task"]!.AsArray();
            // A kind that is ruled out must be replaced, not dropped, so five tasks are due even
            // in the poorest city.
            Assert.Equal(5, tasks.Count);
            asked.UnionWith(tasks.Select(static task => (string)task!["progress_type"]!));
        }

        // This checks both directions over all draws: the one possible kind has to turn up at
        // least once, and the other three not at all.
        Assert.Equal(possible is null ? [] : [possible], needy.Where(asked.Contains));
    }

    [Fact]
    public async Task WrecksWaitForTheirLevelAndForRoom()
    {
        await _played.Start();
        var ask = _played.Task("generate_wreck");
        // The empty document names no level, and asking for a wreck brings none.
        Assert.Null((await _played.Send("{}", ask))["wreck"]);
        // Wreck 2 has status 1 and leaves room, so a new one comes beside wreck 3, numbered 4
        // after the highest in the list.
        var push = await _played.Send("""{"level":4,"wreck":{"item":[{"inst_id":2,"status":1},{"inst_id":3}]}}""", ask);
        Assert.Equal(
            """{"inst_id":4,"def_id":1,"sailors":5,"status":0,"rewards":[{"type":"material","id":1,"amount":360},{"type":"material","id":4,"amount":30},{"type":"material","id":2,"amount":2}]}""",
            push.Rows("wreck").Single().ToJsonString());
        // Now two wrecks without that status fill the room, and the answer holds nothing but the
        // time of the next one.
        push = await _played.Send("""{"wreck":{"item":[{"inst_id":3},{"inst_id":4}]}}""", ask);
        Assert.Equal(["next_wreck"], push.Select(static member => member.Key));
        // The list is empty, yet the number is 5: numbering goes on from the last wreck given and
        // does not start again.
        Assert.Equal(5, (await _played.Send("""{"wreck":{"item":[]}}""", ask)).Rows("wreck").Single().Int("inst_id"));
    }

    [Fact]
    public async Task NoNeighbourAsksAtTwoPlacesAtOnce()
    {
        await _played.Start();
        List<string> asking = [];
        for (var round = 0; round < 4; round++)
        {
            // The empty list of contracts frees the places each round, so new neighbours have to
            // ask.
            var push = await _played.Send("""{"level":9,"building":{"item":[{"def_id":10,"level":1}]},"social_contract":{"item":[]}}""");
            asking.AddRange(push.Rows("social_contract").Select(static contract => contract.Text("friend_id")));
        }
        // Four rounds with two askers each give eight ids, and a single repeat would bring the
        // count below that.
        Assert.Equal(8, asking.Distinct().Count());
    }

    [Fact]
    public async Task WhatTheDocumentLacksIsFilledInWithGoodsThatThePlayerKnows()
    {
        await _played.Start();
        // Treasure 2 is done and treasure 3 already has rewards, so only treasure 1 lacks
        // something. The envoy is at objective 2 but the document has only objective 1, so that
        // one is missing as well.
        var push = await _played.Send(
            """
            {"level":10,"treasure":{"item":[{"def_id":1},{"def_id":2,"done":1},{"def_id":3,"rewards":[{"id":1}]}]},
             "endless_contractor":{"item":[{"def_id":2,"current_objective_id":2,"objectives":[{"inst_id":1}]}]}}
            """,
            _played.Task("finish_boat_prod", deed: Fish));
        Assert.Equal([3900, 195, 10, 5], Assert.Single(push.Rows("treasure")).List("rewards").Select(static reward => reward!.AsObject().Int("amount")));
        var objective = Assert.Single(push.Rows("endless_contractor")).List("objectives").Single()!.AsObject();
        var slots = objective.Part("requirements").List("requirement").OfType<JsonObject>().ToList();
        Assert.Equal(2, objective.Int("inst_id"));
        // Material 3 is known from the deed sent along. The order of the slots is drawn, hence the
        // sorting, and so are the amounts, hence the range.
        Assert.Equal([3, 4], slots.Select(static slot => slot.Int("requirement_object_def_id")).Order());
        Assert.All(slots, static slot => Assert.InRange(slot.Int("requirement_amount"), 130, 260));
        Assert.Equal([3900, 60], objective.Part("rewards").List("reward").Select(static reward => reward!.AsObject().Int("amount")));
    }

    [Fact]
    public async Task AnEnvoyAsksForLessOfWhatTakesMoreWork()
    {
        const int Gingerbread = 46;
        await _played.Start();
        // The deed makes gingerbread known, so that the envoy can ask for it beside wood.
        var push = await _played.Send(
            """{"level":20,"endless_contractor":{"item":[{"def_id":1,"current_objective_id":1}]}}""",
            _played.Task("finish_building_prod", deed: $$"""{"goods":[{"id":{{Gingerbread}},"amount":1}]}"""));

        var asked = push.Rows("endless_contractor").Single().List("objectives").Single()!.AsObject().Part("requirements").List("requirement").OfType<JsonObject>()
            .ToDictionary(static slot => slot.Int("requirement_object_def_id"), static slot => slot.Int("requirement_amount"));
        // Less than half as much gingerbread as wood. Looking up both ids also fails the test if
        // either was not asked for.
        Assert.True(2 * asked[Gingerbread] < asked[Material.Wood]);
    }

    /// <summary>
    /// The first case fails on the level although the day is late enough, the second on the day
    /// although the level suffices; only the third meets both.
    /// </summary>
    [Theory]
    [InlineData(7, 9, 0)]
    [InlineData(8, 5, 0)]
    [InlineData(8, 7, 1)]
    public async Task TheFirstWishOfAnEnvoyIsMadeWhenHisPlaceOpens(int level, int day, int wishes)
    {
        const int FinishLine = 3;
        // Half a day is taken off to land in the middle of the day, counted from 1: day 7 is six
        // and a half days after the season began. The clock is set before the login.
        _played.Server.Clock.Time = DateTimeOffset.FromUnixTimeSeconds(SeasonCalendar.StartOf(_played.Now)).AddDays(day - 0.5);
        await _played.Start();
        var push = await _played.Send($$$"""{"level":{{{level}}},"endless_contractor":{"item":[{"def_id":{{{FinishLine}}},"current_objective_id":1}]}}""");
        Assert.Equal(wishes, push.Rows("endless_contractor").Count());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    public async Task AsManyNeighboursAskAsTheLighthouseSays(int level)
    {
        var lighthouse = _played.Definitions.GetAll<BuildingDefinition>(ObjectType.Building).First(static building => building.Type == "lighthouse");
        await _played.Start();
        var push = await _played.Send($$$"""{"building":{"item":[{"def_id":{{{lighthouse.DefId}}},"level":{{{level}}}}]}}""");
        // The number comes from the building's own definition, so the test follows the tables.
        // Level 0 may have no definition and then means no neighbours.
        Assert.Equal(lighthouse.GetLevelDefinition(int.MaxValue, level)?.SocialContracts() ?? 0, push.Rows("social_contract").Count());
    }

    [Fact]
    public async Task EachNeighbourWaitsForHisOwnTimeAndSaysThankYou()
    {
        await _played.Start();
        var first = (await _played.Send("""{"building":{"item":[{"def_id":10,"level":1}]}}""")).Rows("social_contract").Last();
        // Both places are taken and neither wish is done, so there is nothing to push.
        Assert.Empty(await _played.Send("""{"social_contract":{"item":[{"inst_id":1,"def_id":1},{"inst_id":2,"def_id":2}]}}"""));

        var confirm = _played.Task("confirm_social_contract", $$"""{"inst_id":"{{first.Int("inst_id")}}"}""");
        var push = await _played.Send("""{"social_contract":{"item":[{"inst_id":1,"def_id":1},{"inst_id":2,"def_id":2,"done":1}]}}""", confirm);
        // The place of a fulfilled wish stays empty for four hours, 14400 seconds.
        var next = _played.Now + 4 * 3600;
        Assert.Equal((next, 2, next), (push.Int("next_social_contract"), push.Rows("social_contract_place").Single().Int("def_id"), push.Rows("social_contract_place").Single().Int("next_contract")));
        Assert.Null(push["social_contract"]);

        _played.Server.Clock.Time += TimeSpan.FromHours(3);
        confirm = _played.Task("confirm_social_contract", """{"inst_id":"1"}""");
        push = await _played.Send("""{"social_contract":{"item":[{"inst_id":1,"def_id":1,"done":1},{"inst_id":2,"def_id":2,"done":1}]}}""", confirm);
        // The second confirmation comes three hours later, so its own place would open at hour 7.
        // The time announced stays that of the place that opens first, at hour 4.
        Assert.Equal(next, push.Int("next_social_contract"));

        _played.Server.Clock.Time += TimeSpan.FromHours(1);
        push = await _played.Send();
        // Only place 2 is due now. Its wish gets number 3, after the two already used, and the
        // neighbour helped first gives thanks.
        Assert.Equal([(3, 2)], push.Rows("social_contract").Select(static wish => (wish.Int("inst_id"), wish.Int("def_id"))));
        Assert.Contains(first.Text("friend_first_name"), push.Rows("social_contract_reward").Select(static thanks => thanks.Text("friend_first_name")));
    }

    [Fact]
    public async Task TheLastContractOfSomeContractorsBringsAChestForTheirLevel()
    {
        using var server = new TestServer();
        // Only contractor 1 ends with a chest; the plain material of contractor 2 must not be
        // pushed.
        server.RestartWith(
            ("contractor", """{"def_id":1,"final_rewards":{"final_reward":[{"type":"chest","id":5}]}},{"def_id":2,"final_rewards":{"final_reward":[{"type":"material","id":5}]}}"""),
            ("chest", """{"def_id":5,"rewards":{"reward":[{"type":"material","id":1,"amount":150,"max_level":-1},{"type":"xp","amount":9,"min_level":4,"max_level":-1}]}}"""));
        var client = server.NewClient();
        await client.Login();
        // The chest follows the contractor's level 3, not the player's 9, so its experience, which
        // starts at level 4, is left out.
        await client.Save(0, """{"level":9,"contractor":{"item":[{"def_id":1,"player_level":3},{"def_id":2,"player_level":3}]}}""");
        Assert.Equal(
            """{"contractor":{"item":[{"def_id":1,"final_reward":[{"type":"material","id":1,"amount":150}]}]}}""",
            (await client.Synchronize(1, """{"action":"heartbeat"}"""))["push"]!.ToJsonString());
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public async Task OnlyATesterGetsHisRecordsAndAdverts(bool tester, int records)
    {
        using var server = new TestServer { Tester = tester };
        (server.Features["new_shipflow"], server.Features["new_fleet"], server.Features["mermaids"]) = (false, false, true);
        // Barrel 2 is marked for testers, so the downloaded table has two records for a tester and
        // one for others.
        server.RestartWith(("barrel", """{"def_id":1},{"def_id":2,"tester":1}"""));
        var client = server.NewClient();
        var session = await client.MobileLogin();
        var login = await client.Ask("client.login");
        using var http = new HttpClient();
        // Goes the way the game does: the login names a file list, the list gives a hash, and the
        // hash completes the address of the archive.
        var list = JsonNode.Parse(await http.GetStringAsync(session.Text("definition_filelist_json_url1"), TestContext.Current.CancellationToken))!;
        using var archive = new ZipArchive(await http.GetStreamAsync(session.Text("content_url1") + list["files"]![0]!["hash"], TestContext.Current.CancellationToken));

        Assert.Equal(records, JsonNode.Parse(archive.GetEntry("barrel.json")!.Open())!.AsObject().Rows("items").Count());
        // A tester gets the offer wall and keeps payments on; for others it is the other way
        // round.
        Assert.Equal((tester, tester, !tester), (session.Int("tester") == 1, login.Part("features").Int("offer_wall") == 1, session.Int("disable_payments") == 1));
        Assert.Equal((0, 0, 0), (login.Int("new_fleet"), login.Part("features").Int("new_shipflow"), login.Part("features").Int("new_shipflow_switch_button")));
        Assert.Contains("mermaids", server.LogText, StringComparison.Ordinal);
    }
}
