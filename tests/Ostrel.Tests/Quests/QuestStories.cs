/*
 * Plays the story chapters and the daily list through the quest window, in its newer and older
 * form, and checks that each reward is paid once across midnight, restarts and a cut line.
 * WithDaily writes a chosen list into the saved city, each task given as type, object id, progress
 * and goal. SendToPennyCay and FishOutABarrel then do deeds that move tasks on, while
 * CollectTokens, TakeChest and PassTime carry out the steps that recur. Three collected tokens
 * fill the day's chest, and the list in force is recognised by its id, FirstDaily or the one after
 * it.
 */
using System.Text.Json.Nodes;
using static Ostrel.Game.Definitions.ProgressTypes;

namespace Ostrel.Tests;

public sealed class QuestStories : QuestStory
{
    private const int WetSock = 3, PennyCay = 262, DaysToTheNextHarvest = 26;

    /// <summary>
    /// Chapter 3 is finished by sending three ships, and chapter 4 is complete as soon as it
    /// begins. The story must therefore stand at chapter 5 in the end, with each chest paid once.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TwoChaptersArePlayedAndEachPaysOnce(bool newer)
    {
        using var player = Play(Roomy(City.AtLevel(12)).WithFeature("new_quests", newer).InChapter(3).WithShip(WetSock));
        var hud = player.In(UIView.MainHud);
        Assert.Equal((true, false), (hud.Sees("grpAlertQuest"), hud.Sees("grpInfoQuest")));
        var story = OpenQuests(player, daily: false);
        Assert.Equal(("0/3", true), (TaskRow(story, 2).TextOf("lblProgress"), TaskRow(story, 1).States.Contains("FINISHED")));
        player.Picture($"chapter {newer}");
        var coins = player.Amount(Material.Coin);

        // A look into the chest takes nothing.
        story.Press(newer ? "btnCollect" : "btnChestInfo");
        player.Picture($"look {newer}");
        Assert.Contains("400", player.Texts);
        // The newer form shows the contents in a window of its own that has to be closed again.
        // The older one shows them within the quest window.
        if (newer)
            player.Escape();
        Assert.Equal((coins, 3), (player.Amount(Material.Coin), Chapter!.StageNumber));

        SendToPennyCay(player, ships: 3);
        player.WaitForServer();
        Assert.Contains("COLLECTABLE", story.States);
        player.Picture($"chapter earned {newer}");
        story.Press("btnCollect");
        player.Picture($"chest {newer}");
        // Three taps on the same button must still pay 400 coins once.
        player.TapOn(player.In(Chest).Control("btnCollect"), times: 3);
        player.WaitForCounters();
        Assert.Equal(coins + 400, player.Amount(Material.Coin));

        // What the next chapter asks for, this city has already.
        player.WaitForServer();
        Assert.Contains(player.Says("QST_4"), story.Texts);
        // Worked out before the press, while Chapter still means the one whose chest is being
        // taken.
        var tokens = player.Amount(41) + Chapter!.Rewards[0].Amount;
        story.Press("btnCollect");
        // The line is cut right after the press and the game killed a second later. Neither the
        // step to chapter 5 nor the tokens may be lost or counted twice.
        player.CutTheLine();
        player.Escape();
        player.Wait(seconds: 1);
        player.KillAndStartAgain();

        Assert.Equal((5, tokens), (Chapter!.StageNumber, player.Amount(41)));
        Assert.Contains("UNLOCKED", OpenQuests(player, daily: false).States);
    }

    /// <summary>
    /// The chest is opened for a look while its chapter is unfinished. When the ships finish the
    /// chapter behind it, the chest must open and pay by itself, and closing it leads on to chapter
    /// 4 without a second payment.
    /// </summary>
    [Fact]
    public void AChestThatIsEarnedWhileThePlayerLooksIntoItOpens()
    {
        using var player = Play(Roomy(City.AtLevel(12)).InChapter(3).WithShip(WetSock));
        // A handle can be taken before its window is open; it is first read after the press that
        // opens it.
        var (chest, coins) = (player.In(Chest), player.Amount(Material.Coin));
        OpenQuests(player, daily: false).Press("btnCollect");
        Assert.Contains("NOT_COLLECTABLE", chest.States);

        SendToPennyCay(player, ships: 3);
        player.WaitForServer();

        Assert.Equal((false, coins + 400), (chest.States.Contains("NOT_COLLECTABLE"), player.Amount(Material.Coin)));
        player.Picture("chest earned meanwhile");
        player.Escape();
        Assert.Equal((4, coins + 400), (Chapter!.StageNumber, player.Amount(Material.Coin)));
    }

    /// <summary>
    /// With board contracts switched off, chapter 6 must still be possible to finish. Two ships
    /// sent to the market are enough here.
    /// </summary>
    [Fact]
    public void WithoutTheNoticeBoardTheStoryGoesOn()
    {
        const int Squall = 5;
        using var player = Play(City.AtLevel(12).WithFeature("board_contracts", isOn: false).InChapter(6).WithShip(Squall));
        Assert.Equal(6, Chapter!.StageNumber);
        var market = (MarketplaceModel)player.PlaceOf(ObjectType.Marketplace, 1);
        foreach (var ship in ShipsInService.Take(2))
            new MarketplaceSendShipCommand(ship, market, market.Definition.Materials[0], 10, 0).Execute();
        player.WaitForServer();

        OpenQuests(player, daily: false).Press("btnCollect");
        player.WaitForServer();

        Assert.Equal(7, Chapter!.StageNumber);
    }

    /// <summary>
    /// Starts at 23:30 with two tasks complete and a barrel task at 2 of 3. The first half carries
    /// a full chest past midnight; the second lets the untouched list that follows run into the
    /// next midnight.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnEarnedDayOutlastsMidnightAndAnUnfinishedOneDoesNot(bool newer)
    {
        using var player = Play(WithDaily(
            City.AtLevel(7).OnDay(12, hour: 23.5).WithFeature("new_quests", newer),
            (CollectAmountOfMaterialXAnywhere, Material.Stone, 60, 100),
            (CollectBarrelX, 0, 2, 3),
            (CollectTimesFromAnyBoat, 0, 4, 4),
            (SendShipToWreckX, 0, 0, 1),
            (FinishShipSailAnywhere, 0, 8, 8)));
        FishOutABarrel(player);
        Assert.True(player.In(UIView.MainHud).Sees("grpInfoQuest"));
        var daily = OpenQuests(player, daily: true);
        // Tasks that can be collected come first, here 2, 3 and 5. Then comes task 1 at 60 of 100,
        // ahead of task 4 with nothing done.
        Assert.Equal([2, 3, 5, 1, 4], Order());

        daily.Row("lstTasks", 1).Press("btnCollect");
        player.Picture($"token under way {newer}");
        // Row 1 was task 3, which drops to the end once collected.
        Assert.Equal([2, 5, 1, 4, 3], Order());
        // The counter waits for the token to land: it still reads 0/3 right after the press and
        // 1/3 a second later.
        Assert.Contains("0/3", daily.Texts);
        player.Wait(seconds: 1);
        Assert.Contains("1/3", daily.Texts);
        player.Picture($"day {newer}");
        // Row 0 is pressed twice on purpose. The first press takes task 2 and sends it to the end,
        // so the second finds task 5 there.
        daily.Row("lstTasks", 0).Press("btnCollect");
        daily.Row("lstTasks", 0).Press("btnCollect");
        player.Wait(seconds: 1);
        Assert.Contains("COLLECTABLE", daily.States);
        player.Picture($"day earned {newer}");

        // It is now past 00:30 on the next day, and the full chest of the day before must still be
        // there to take.
        player.Wait(hours: 1);
        var gems = player.Amount(Material.Gem);
        daily.Press("btnCollect");
        player.In(Chest).Press("btnCollect");
        Assert.Contains("COLLECTED", daily.States);
        player.Picture($"day taken {newer}");
        player.WaitForServer();
        // Taking the chest makes room for the new list, which has the next id and no finished
        // tasks.
        Assert.Equal((gems + DailyGems, FirstDaily + 1, 0), (player.Amount(Material.Gem), Today!.DefId, Today.FinishedTaskCount));
        Assert.Equal(5, Order().Length);

        // Stops five seconds short of the reset, so that the moment of change can be watched in
        // the open window.
        player.Wait(seconds: GameContext.Quests.DailyResetAt - GameContext.SynchronizedTime.Timestamp - 5);
        player.WaitFor(() => daily.States.Contains("LOADING"));
        player.Picture($"midnight {newer}");
        player.WaitForServer();
        // The unfinished list has been replaced, and the id is FirstDaily again.
        Assert.Equal((FirstDaily, true), (Today!.DefId, daily.States.Contains("UNLOCKED")));
        // The countdown starts afresh with nearly 24 hours, as the new list runs to the following
        // midnight.
        Assert.Contains(daily.Texts, static text => text.StartsWith("23:59:", StringComparison.Ordinal));

        int[] Order() => [.. daily.Items("lstTasks").Cast<QuestTaskModel>().Select(static task => task.DefId)];
    }

    /// <summary>
    /// Five voyages begin and three are called back, with a kill after each. The two that go
    /// through carry 24 + 6 = 30 sailors, and that is what must count; adding up all the sendings
    /// would give 5 voyages and 75 sailors.
    /// </summary>
    [Fact]
    public void AVoyageThatIsCalledBackIsPaidByTheNext()
    {
        const int Crew = 11;
        using var player = Play(WithDaily(Roomy(City.AtLevel(12)), (SendShipToUpgradeableX, 0, 0, 9), (UseSailorsAmount, 0, 0, 100)).WithAchievement(Crew, total: 10));
        foreach (var (sailors, isCalledBack) in new[] { (20, true), (5, true), (20, true), (24, false), (6, false) })
        {
            var ship = ShipsInService.First(static ship => ship.State == ShipState.AtDocks);
            new UpgradeableSendShipCommand(ship, (UpgradeableModel)player.PlaceOf(ObjectType.Upgradeable, PennyCay), 10, sailors).Execute();
            if (isCalledBack)
                ShipActions.Recall(ship);
            // The kill comes after each voyage and each recall, so what was counted for a voyage
            // called back must be remembered in the save for the next one.
            player.Wait(seconds: 1.1);
            player.KillAndStartAgain();
        }
        player.WaitForServer();

        Assert.Equal([2, 30], Today!.Tasks.Select(static task => task.Progress));
        // The achievement began at 10 and follows the same rule: 10 + 30 = 40.
        Assert.Equal(10 + 30, GameContext.Achievements.GetAchievements().Single(static medal => medal.DefId == Crew).Progress);
    }

    /// <summary>
    /// Three finished tasks earn the day even if no token has been collected, so the list outlasts
    /// midnight; two finished tasks do not keep it. The cases cover an open, a closed and a killed
    /// game, an absence of 72 hours, and the night after day 28.
    /// </summary>
    [Theory]
    [InlineData(3, 12, "open", 1)]
    [InlineData(3, 12, "closed", 1)]
    [InlineData(3, 12, "killed", 72)]
    [InlineData(3, 28, "open", 1)]
    [InlineData(3, 28, "killed", 1)]
    [InlineData(2, 12, "open", 1)]
    [InlineData(2, 12, "closed", 1)]
    public void ADayIsEarnedByWhatIsFinishedAlsoBeforeItIsCollected(int finished, int day, string game, int hours)
    {
        // Fills the list up to five: the finished tasks stand at 4 of 4, the others at 2 of 3.
        using var player = Play(WithDaily(
            City.AtLevel(7).OnDay(day, hour: 23.5),
            [.. Enumerable.Repeat((CollectTimesFromAnyBoat, 0, 4, 4), finished), .. Enumerable.Repeat((CollectBarrelX, 0, 2, 3), 5 - finished)]));
        PassTime(player, game, hours);
        Assert.Equal(finished == 3, Today!.DefId == FirstDaily);
        // With two finished tasks the old list is gone, so there is no chest left to take.
        if (finished < 3)
            return;

        var daily = OpenQuests(player, daily: true);
        CollectTokens(player, daily);
        var gems = player.Amount(Material.Gem);
        TakeChest(player, daily);
        // Midnight has passed and a new list is due, so the window must not say that the day is
        // done.
        Assert.DoesNotContain(player.Says("QUEST_DAY_DONE"), daily.Texts);
        player.WaitForServer();
        Assert.Equal((gems + DailyGems, FirstDaily + 1), (player.Amount(Material.Gem), Today!.DefId));
    }

    /// <summary>
    /// Yesterday's chest is still full, yet deeds of the new morning must count for the list that
    /// will follow it. The kill afterwards makes sure that this hidden progress is saved.
    /// </summary>
    [Theory]
    [InlineData("open")]
    [InlineData("killed")]
    [InlineData("of the version before")]
    public void WhatIsDoneInTheMorningCountsForTheNewListBehindYesterdaysChest(string game)
    {
        // The version before drew a list only when the chest was empty.
        var isOlder = game == "of the version before";
        // Both ways lead to half past midnight with a full chest. The older save starts there with
        // given set to 0, while the others start at 23:30 and pass an hour.
        using var player = Play(WithDaily(Roomy(City.AtLevel(7).OnDay(12, hour: isOlder ? 0.5 : 23.5)), [.. Enumerable.Repeat((CollectTimesFromAnyBoat, 0, 4, 4), 3)])
            .Edit(saved => saved["owned"]!["daily"]!["given"] = isOlder ? 0 : 1));
        if (!isOlder)
            PassTime(player, game, hours: 1);
        player.TapOn(player.Catch());
        SendToPennyCay(player, ships: 1);
        FishOutABarrel(player);
        player.KillAndStartAgain();
        // The old list must still be the one in force, so the morning's deeds cannot have been
        // counted on a list the player sees.
        Assert.Equal(FirstDaily, Today!.DefId);

        var daily = OpenQuests(player, daily: true);
        CollectTokens(player, daily);
        TakeChest(player, daily);
        player.WaitForServer();
        player.Picture($"new list after a morning's work {game}");
        Assert.Equal((FirstDaily + 1, 0), (Today.DefId, Today.FinishedTaskCount));
        // Whichever five tasks are drawn, these deeds are among them.
        Assert.Contains(Today.Tasks, static task => task.Progress > 0);
    }

    /// <summary>
    /// Four tasks are finished though three tokens fill the chest, and a barrel then finishes the
    /// fifth. The surplus must show as FINISHED instead of offering another token.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFullChestAsksForNoMoreAndANewListIsPromisedOnlyWhenNoneIsOnItsWay(bool newer)
    {
        using var player = Play(WithDaily(
            City.AtLevel(7).OnDay(12, hour: 23.5).WithFeature("new_quests", newer),
            [.. Enumerable.Repeat((CollectTimesFromAnyBoat, 0, 4, 4), 4), (CollectBarrelX, 0, 2, 3)]));
        var daily = OpenQuests(player, daily: true);
        CollectTokens(player, daily);
        Assert.Contains("FINISHED", TaskRow(daily, 4).States);
        player.Escape();
        FishOutABarrel(player);
        OpenQuests(player, daily: true);
        Assert.Equal((true, true), (TaskRow(daily, 4).States.Contains("FINISHED"), TaskRow(daily, 5).States.Contains("FINISHED")));
        player.Picture($"day overfull {newer}");

        // Two texts follow the chest. QUEST_TURNING stands while a list is on its way, both right
        // after the taking and again at midnight. QUEST_DAY_DONE stands between them, when nothing
        // more comes that day.
        TakeChest(player, daily);
        player.Picture($"day just taken {newer}");
        Assert.Contains(player.Says("QUEST_TURNING"), daily.Texts);
        player.WaitForServer();
        Assert.Contains(player.Says("QUEST_DAY_DONE"), daily.Texts);
        player.Wait(seconds: GameContext.Quests.DailyResetAt - GameContext.SynchronizedTime.Timestamp - 5);
        player.WaitFor(() => daily.Texts.Contains(player.Says("QUEST_TURNING")));
        player.WaitForServer();
        Assert.Contains("UNLOCKED", daily.States);
    }

    /// <summary>
    /// Tickets lie in an earned chest when their festival ends. They must turn into one ship token,
    /// whether the chest is in front or waiting behind another, and must not count again at the
    /// next harvest.
    /// </summary>
    [Theory]
    [InlineData("open", 1)]
    [InlineData("killed", 1)]
    [InlineData("closed", DaysToTheNextHarvest * 24)]
    [InlineData("open", 1, true)]
    [InlineData("killed", 1, true)]
    public void TheTicketsInAnEarnedChestCountOnceWhenTheirFestivalIsOver(string game, int hours, bool isBehindAnother = false)
    {
        const int Tickets = 49, ShipTokens = 41;
        using var player = Play(WithDaily(City.AtLevel(12).OnLastDayOf(Festival.Harvest, hour: 23.5), [.. Enumerable.Repeat((CollectTimesFromAnyBoat, 0, 4, 4), 3)])
            .Edit(saved =>
            {
                var daily = saved["owned"]!["daily"]!;
                var quest = daily["quest"]!;
                if (isBehindAnother)
                {
                    // The clone is needed because a JSON node can have only one parent. From here
                    // quest means the waiting copy, so the tickets added below go into that one
                    // and not into the chest in front.
                    daily["waiting"] = new JsonArray(quest = quest.DeepClone());
                    quest["def_id"] = FirstDaily + 1;
                }
                quest["reward"]!.AsArray().Add(SavedRows.Row(new { type = "material", id = Tickets, amount = 150 }));
            }));
        Assert.Equal(!isBehindAnother, Today!.Rewards.Any(static reward => reward.DefId == Tickets));
        var tokens = player.Amount(ShipTokens);

        PassTime(player, game, hours);
        player.Picture($"tickets of a chest {game}");
        // Exactly one more token must be there once the presents are taken, however long the game
        // was away.
        player.TakePresents();
        Assert.Equal(tokens + 1, player.Amount(ShipTokens));

        // Brings the total to 26 days in each case: after 1 hour another 623 follow, and after 624
        // hours none.
        PassTime(player, "closed", DaysToTheNextHarvest * 24 - hours);
        Assert.NotNull(GameContext.Battlepasses.Battlepass);
        Assert.Equal(FirstDaily, Today!.DefId);
        // The next festival is running, so tickets would have value again. They must be gone from
        // the chest.
        Assert.DoesNotContain(Today.Rewards, static reward => reward.DefId == Tickets);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatIsNotThereYetOrAnyMoreSaysSo(bool newer)
    {
        // The first game is closed at the end of this block, before the second starts, because
        // both are reached through the same static GameContext.
        using (var player = Play(City.AtLevel(3).WithFeature("new_quests", newer).InChapter(6)))
        {
            Assert.Contains(player.Says("QUEST_FROM", 4), OpenQuests(player, daily: true).Texts);
            Assert.Contains(player.Says("QUEST_NEXT_CHAPTER", 6), OpenQuests(player, daily: false).Texts);
            player.Picture($"locked {newer}");
        }
        // Chapter 99 lies beyond the last one, so the story has nothing more to offer.
        using var veteran = Play(City.AtLevel(35).WithFeature("new_quests", newer).InChapter(99));
        Assert.Contains("UNAVAILABLE", OpenQuests(veteran, daily: false).States);
        veteran.Picture($"told {newer}");
    }

    /// <summary>
    /// A tester's btnFinish skips from chapter to chapter until none is left. If a skip failed to
    /// move on, the stage number would no longer match and the test would stop instead of looping
    /// for ever.
    /// </summary>
    [Fact]
    public void EveryChapterCanBeRead()
    {
        using var player = Play(City.AtLevel(41).AsTester().InChapter(1).WithoutShips());
        var window = OpenQuests(player, daily: false);
        for (var stage = 1; !GameContext.Quests.NoMoreStoryQuests; stage++)
        {
            Assert.Equal(stage, Chapter!.StageNumber);
            Assert.DoesNotContain("missing loca", window.Texts);
            Assert.NotNull(window.Control("imgQuestBack").As<Image>().Skin);
            player.Picture($"chapter {stage:00}");
            window.Press("btnFinish");
            player.WaitForServer();
        }
        Assert.Contains("UNAVAILABLE", window.States);
    }

    /// <summary>
    /// Story and daily list each have a tooltip for their chest, and opening one must close the
    /// other. A second press on the same button closes it again, while the text behind btnInfo may
    /// stay open beside it.
    /// </summary>
    [Fact]
    public void TheOlderWindowShowsOneChestsContentsAtATime()
    {
        using var player = Play(City.AtLevel(6).WithFeature("new_quests", false));
        var (story, daily) = (OpenQuests(player, daily: false), OpenQuests(player, daily: true));

        story.Press("btnInfo");
        story.Press("btnChestInfo");
        player.Picture("what the chest holds");
        Assert.Equal((true, true), (story.Sees("nvRewardTooltip"), story.Sees("lblInfo")));
        daily.Press("btnChestInfo");
        Assert.Equal((false, true), (story.Sees("nvRewardTooltip"), daily.Sees("nvRewardTooltip")));
        daily.Press("btnChestInfo");
        Assert.False(daily.Sees("nvRewardTooltip"));
    }

    /// <summary>
    /// The first visit goes to the page with something to collect. The story page is chosen before
    /// closing, but the full chest draws the next visit back to the daily page. Once nothing waits,
    /// the window opens on the page where it was left.
    /// </summary>
    [Fact]
    public void TheWindowOpensOnWhatWaitsAndLaterWhereItWasLeft()
    {
        using var player = Play(WithDaily(City.AtLevel(16), [.. Enumerable.Repeat((CollectTimesFromAnyBoat, 0, 4, 4), 3)]));
        var window = player.In(UIView.QuestsAndDailyTasks);
        player.Press("btnQuest");
        Assert.Contains("DAILY_TASKS", window.States);

        // The tokens are still in the air when the page turns.
        for (var task = 0; task < 3; task++)
            window.Row("lstTasks", 0).Press("btnCollect");
        window.Press("btnQuests");
        player.Wait(seconds: 1);
        player.Picture("a later chapter");
        window.Press("btnClose");

        // The chest of the day is still full.
        Assert.Equal((false, true), Marks());
        player.Press("btnQuest");
        Assert.Contains("DAILY_TASKS", window.States);
        window.Press("btnCollect");
        player.In(Chest).Press("btnCollect");
        window.Press("btnQuests");
        window.Press("btnClose");
        Assert.Equal((false, false), Marks());

        player.Press("btnQuest");
        Assert.DoesNotContain("DAILY_TASKS", window.States);
        // This button belongs to testers, and the city here is an ordinary one.
        Assert.False(window.Sees("btnFinish"));

        (bool New, bool Earned) Marks() => (player.In(UIView.MainHud).Sees("grpAlertQuest"), player.In(UIView.MainHud).Sees("grpInfoQuest"));
    }

    /// <summary>
    /// A new chapter puts a mark on its tab but doesn't open its page. The second visit proves that
    /// closing the window changes neither.
    /// </summary>
    [Fact]
    public void ANewChapterDoesNotTurnThePage()
    {
        using var player = Play(City.AtLevel(16));
        player.WaitForServer();
        var window = player.In(UIView.QuestsAndDailyTasks);
        for (var visit = 0; visit < 2; visit++)
        {
            player.Press("btnQuest");
            Assert.Equal((true, true), (window.States.Contains("DAILY_TASKS"), window.Sees("grpAlertQuests")));
            window.Press("btnClose");
        }
    }

    /// <summary>
    /// Each task's button must close the list and open the window where the task can be done. A
    /// null window in the table means that the task has no button.
    /// </summary>
    [Fact]
    public void ATaskLeadsToWhatItNames()
    {
        const int CustomsRock = 666, Lighthouse = 10, Machines = 13, Steelworks = 4, TowerBehindThem = 1337, SlowWaltz = 17;
        (string Type, int ObjectId, UIView? Window)[] ways =
        [
            (HaveFinishedContractorQuestX, CustomsRock, UIView.ContractorSendShip2),
            (HaveFinishedOutpostX, TowerBehindThem, UIView.OutpostSendShip2),
            (SendShipToMarketplaceX, 1, UIView.MarketplaceSendShip2),
            (CollectAmountOfMaterialXFromShip, Material.Wood, UIView.UpgradeableSendShip2),
            (HaveBuildingXUpgradedOnLevel, Lighthouse, UIView.BuildingMenu),
            (HaveTotalBoughtBuildingX, Machines, UIView.ShopBuildings),
            (CollectTimesMaterialXFromAnyBuilding, Material.Iron, UIView.BuildingRenovation),
            (HaveTotalBoughtShipX, SlowWaltz, UIView.ShopShips2),
            (FinishAnyBoardContract, 0, UIView.BoardContracts),
            (CollectSocialContracts, 0, UIView.SocialContractorSendShip2),
            (FinishAnyQuestOfContractorX, 0, UIView.ContractorSendShip2),
            (CollectTimesFromAnyBoat, 0, UIView.TextHint),
            (FinishShipSailAnywhere, 0, null),
        ];
        // With 0 of 100 done, no task counts as finished and moves out of its place. The
        // steelworks is left out of the city, so the iron task has to lead to its renovation.
        using var player = Play(WithDaily(City.AtLevel(20).WithoutBuilding(Steelworks), [.. ways.Select(static way => (way.Type, way.ObjectId, 0, 100))]));
        foreach (var (index, way) in ways.Index())
        {
            // Tasks are numbered from 1, while Index counts from 0.
            var row = TaskRow(OpenQuests(player, daily: true), index + 1);
            Assert.Equal(way.Window is not null, row.Sees("btnWay"));
            if (way.Window is null)
                continue;
            player.Picture($"way {index}");
            row.Press("btnWay");
            player.Wait(seconds: 1);
            player.Picture($"way {index} end");
            // The window stands on both sides of the comparison so that a failure shows which way
            // went wrong.
            Assert.Equal((way.Window, true, false), (way.Window, player.Sees(way.Window), player.Sees(UIView.QuestsAndDailyTasks)));
            player.Escape();
        }
    }

    /// <summary>
    /// Without a wreck on the map the task has no button. The list stays open until one appears,
    /// and the same row must then gain its button.
    /// </summary>
    [Fact]
    public void ATaskLeadsToAWreckThatComesWhileTheListIsOpen()
    {
        using var player = Play(WithDaily(City.AtLevel(20), (SendShipToWreckX, 0, 0, 1)));
        var row = TaskRow(OpenQuests(player, daily: true), 1);
        Assert.False(row.Sees("btnWay"));

        player.WaitFor(static () => GameContext.MapModel.GetLocations(ObjectType.Shipwreck).Count > 0, seconds: 400);
        player.Wait(seconds: 2);

        Assert.True(row.Sees("btnWay"));
    }

    /// <summary>
    /// The tower cannot be seen yet because of open contracts at another place. The task must name
    /// that place, and its button must lead to the contractor there instead of the tower.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATaskSaysWhoseContractsKeepItsPlaceOutOfSight(bool newer)
    {
        const int HerringHaven = 654, GullTower = 1334;
        using var player = Play(WithDaily(City.AtLevel(5).WithFeature("new_quests", newer).WithOpen(ObjectType.Contractor, HerringHaven, contract: 6), (HaveFinishedOutpostX, GullTower, 0, 1)));

        var row = TaskRow(OpenQuests(player, daily: true), 1);

        player.Picture($"a tower out of sight {newer}");
        Assert.Contains(player.Says("LOC_HERRING"), row.TextOf("lblTask"), StringComparison.Ordinal);
        row.Press("btnWay");
        Assert.True(player.Sees(UIView.ContractorSendShip2));
    }

    /// <summary>
    /// Two tokens come from finished tasks and the third from a video, which fills the chest. A
    /// second video, started in the chest a day later, doubles its gems.
    /// </summary>
    [Fact]
    public void ATesterWatchesVideosAndSkipsAChapter()
    {
        using var player = Play(WithDaily(City.AtLevel(7).AsTester(), (CollectTimesFromAnyBoat, 0, 4, 4), (CollectBarrelX, 0, 1, 1)));
        var window = OpenQuests(player, daily: true);
        window.Row("lstTasks", 0).Press("btnCollect");
        window.Row("lstTasks", 0).Press("btnCollect");
        player.WaitFor(() => window.Sees("btnWatchAd"));
        player.Picture("video task");
        window.Press("btnWatchAd");
        player.Wait(seconds: 3);
        Assert.Equal((false, true), (window.Sees("btnWatchAd"), window.States.Contains("COLLECTABLE")));

        player.QuitAndStartAgain(after: TimeSpan.FromDays(1));
        // Read before the chest is opened, as the gems may be credited before it is closed.
        var gems = player.Amount(Material.Gem);
        OpenQuests(player, daily: true).Press("btnCollect");
        player.WaitFor(() => player.In(Chest).Sees("btnReward"));
        player.In(Chest).Press("btnReward");
        player.Wait(seconds: 4);
        Assert.Contains($"{2 * DailyGems}", player.In(Chest).Texts);
        player.Escape();
        Assert.Equal(gems + 2 * DailyGems, player.Amount(Material.Gem));

        OpenQuests(player, daily: false).Press("btnFinish");
        player.WaitForServer();
        // Skipping a chapter moves the story on but brings no gems. The next skip leads to a
        // chapter that this city's level does not yet allow.
        Assert.Equal((7, gems + 2 * DailyGems), (Chapter!.StageNumber, player.Amount(Material.Gem)));
        window.Press("btnFinish");
        player.WaitForServer();
        Assert.Contains("LOCKED", window.States);
        player.Picture("waiting for a level");
    }

    /// <summary>
    /// Sends up to the given number of ships that have no cargo; with fewer free ships it sends
    /// fewer without failing, so the city must have enough. The list is fixed first because sending
    /// gives a ship cargo, which would change the choice during the loop.
    /// </summary>
    private static void SendToPennyCay(GamePlayer player, int ships)
    {
        foreach (var ship in ShipsInService.Where(static ship => ship.Cargo is null).Take(ships).ToList())
            Assert.True(new UpgradeableErrand((UpgradeableModel)player.PlaceOf(ObjectType.Upgradeable, PennyCay), olderFlow: false).For(ship).Send());
    }

    /// <summary>
    /// Needs three collectable tasks at the top of the list. Row 0 serves for each press because a
    /// collected task moves to the end, and the final second lets the tokens land so that the chest
    /// can be taken.
    /// </summary>
    private static void CollectTokens(GamePlayer player, ScreenPart daily)
    {
        for (var token = 0; token < 3; token++)
            daily.Row("lstTasks", 0).Press("btnCollect");
        player.Wait(seconds: 1);
    }

    /// <summary>
    /// The first press opens the chest and works as a taking only when the day is earned; the
    /// second collects it in its own window.
    /// </summary>
    private static void TakeChest(GamePlayer player, ScreenPart daily)
    {
        daily.Press("btnCollect");
        player.In(Chest).Press("btnCollect");
    }

    /// <summary>
    /// Lets the hours pass with the game running, after a kill, or after a proper quit, which is
    /// also what any other word leads to. The wait for the server at the end lets a change of list
    /// arrive before the caller looks.
    /// </summary>
    private static void PassTime(GamePlayer player, string game, int hours)
    {
        if (game == "open")
            player.Wait(hours: hours);
        else if (game == "killed")
            player.KillAndStartAgain(after: TimeSpan.FromHours(hours));
        else
            player.QuitAndStartAgain(after: TimeSpan.FromHours(hours));
        player.WaitForServer();
    }
}
