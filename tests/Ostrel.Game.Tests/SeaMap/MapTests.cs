/*
 * Checks when places on the sea map exist, show, open, rest and end. Places are written as
 * definitions, saved records are added with Have, and Start builds the map from both; later
 * changes come from pushes, level rises, commands and the clock. Many tests look one second before
 * a deadline and again at it, so the exact second matters. Restart in the middle of a test shows
 * that deadlines, figures and spots are kept and not worked out anew.
 */
namespace Ostrel.Game.Tests;

public sealed class MapTests : SeaTest
{
    /// <summary>
    /// A fragment without braces, so that each test can put its own inst_id and def_id before it.
    /// </summary>
    private const string Chest = """ "sailors":4,"rewards":[{"type":"material","id":5,"amount":70},{"type":"xp","id":0,"amount":6}] """;

    /// <summary>
    /// Under required_locations each listed contractor must be done, under required_one a single
    /// one is enough. A wreck neither holds a place back in the first case nor helps it in the
    /// second. A crossroad counts when the option selected there is the id of the place itself,
    /// here 900, which is why 901 fits and 902 with its option 7 does not.
    /// </summary>
    [Theory]
    [InlineData("dealer", "required_locations", "contractor 901,902", false)]
    [InlineData("dealer", "required_locations", "contractor 902", true)]
    [InlineData("dealer", "required_locations", "wreck 1", true)]
    [InlineData("dealer", "required_one", "contractor 901,902", true)]
    [InlineData("dealer", "required_one", "wreck 1", false)]
    [InlineData("outpost", "required_one", "contractor 901", false)]
    [InlineData("outpost", "required_locations", "crossroad 901", true)]
    [InlineData("outpost", "required_locations", "crossroad 902", false)]
    [InlineData("contractor", "required_locations", "crossroad 901", true)]
    [InlineData("contractor", "required_locations", "outpost 1333", false)]
    public void APlaceExistsOnceWhatItRequiresIsDone(string kind, string key, string required, bool exists)
    {
        var (type, ids) = (required.Split(' ')[0], required.Split(' ')[1]);
        DefinePlace(kind, 900, $$""" "{{key}}":{"location":[{"type":"{{type}}","ids":"{{ids}}"}]} """);
        // Both ids exist as contractor and as crossroad, so that the type in the requirement
        // decides which is asked. Of the contractors only 902 is done.
        foreach (var id in new[] { 901, 902 })
        {
            DefinePlace("contractor", id);
            DefinePlace("crossroad", id);
        }
        Have("contractor", """{"def_id":902,"quest_id":1,"done":1}""");
        Have("crossroad", """{"def_id":901,"selected_option":900},{"def_id":902,"selected_option":7}""");
        Start();

        Assert.Equal(exists, Find(kind, 900) is not null);
    }

    [Theory]
    [InlineData("dealer")]
    [InlineData("contractor")]
    [InlineData("outpost")]
    public void APlaceAppearsOpensAndEndsByTheClock(string kind)
    {
        DefinePlace(kind, 900, $$""" "unhide_time":{{Now + 10}},"unlock_time":{{Now + 20}},"end_time":{{Now + 30}} """);
        // What is due in the same second must not get lost when the other sets the alarms anew.
        DefinePlace(kind, 901, $$""" "unhide_time":{{Now + 30}},"end_time":{{Now + 40}} """);
        DefinePlace(kind, 902, $$""" "unhide_time":{{Now + 40}} """);
        Start();

        var seen = new List<string>();
        for (var i = 0; i < 5; i++)
        {
            // The looks fall at 9, 19, 29, 39 and 49 seconds, each one second before the next
            // change could be due. At 39, for example, place 900 has ended and 901 has appeared,
            // both at second 30.
            Wait(i == 0 ? 9 : 10);
            seen.Add(string.Join(' ', Enumerable.Range(900, 3).Select(id => Find(kind, id) switch { { IsHidden: true } => "-", { IsLocked: true } => "locked", _ => "open" })));
        }

        Assert.Equal(["- - -", "locked - -", "open - -", "- open -", "- - open"], seen);
    }

    [Fact]
    public void APlaceShowsOneLevelEarlyAndAnEndlessContractorThenAsksForWork()
    {
        DefinePlace("endless_contractor", 900, """ "req_level":12 """);
        Start();
        var place = Find("endless_contractor", 900)!;
        Assert.True(place.IsHidden);
        Assert.DoesNotContain("generate_endless_contractor", Actions);

        RiseTo(11);

        // Level 11 is one below the required 12: the place shows and its work is asked for, but
        // the player is not notified until he can use it.
        Assert.False(place.IsHidden);
        Assert.False(GameContext.NotificationModel.HasNotification(place));
        Assert.Equal(900, Queued<GenerateEndlessContractorTask>().DefId);

        RiseTo(12);

        Assert.True(GameContext.NotificationModel.HasNotification(place));
    }

    [Fact]
    public void ASourceKeepsItsFiguresWhileItIsServedAndRisesWhenConfirmed()
    {
        // Formula 8 is ten median loads, formula 10 the median crew.
        Define(ObjectType.Upgradeable, """
            {"def_id":900,"material_id":5,"max_level":2,"levels":{"level":[
              {"id":1,"sailors":1,"sailors_fid":10,"travel_time":61,"material_koef":3,"amount":0.1,"amount_fid":8,"xp_pct":5},
              {"id":2,"sailors":9,"travel_time":90,"material_koef":4,"amount":2,"amount_fid":8}]}}
            """);
        Start();
        // Looks the source up on each call, so that the checks after Restart read the current
        // model.
        UpgradeableModel Source() => (UpgradeableModel)Find("upgradeable", 900)!;
        // At level 10 ten median loads are 650, and 0.1 of that is 65. The crew is 1 times the
        // median of 13.
        Assert.Equal((65, 13, 20), (Source().GoalProgress, Source().Sailors, Source().GetXp(1720)));

        Sail(ship => new UpgradeableSendShipCommand(ship, Source(), 40, 0));
        RiseTo(11);
        Restart();
        // The 40 tons delivered fix the source at player level 10. Without that the goal would be
        // 70 after the rise to 11.
        Assert.Equal((65, 10, 0), (Source().GoalProgress, Source().PlayerLevel, Map.GetConfirmationCount()));
        var sent = Now;
        Sail(ship => new UpgradeableSendShipCommand(ship, Source(), 25, 0));
        // 40 and 25 make the 65. The ship arrives after half the travel time of 61, rounded up to
        // 31.
        Assert.Equal((1, sent + 31), (Map.GetConfirmationCount(), Source().FinishedTime));

        var xp = GameContext.PlayerModel.Xp;
        new UpgradeableConfirmCommand(Source(), 20, watchedVideo: true).Execute();
        // The new level is sized for player level 11, where ten median loads are 700, times 2 is
        // 1400. The watched video goes into the task but does not raise the xp here.
        Assert.Equal((2, 0, 1400, xp + 20), (Source().Level, Source().Progress, Source().GoalProgress, GameContext.PlayerModel.Xp));
        Assert.Equal(1, Queued<ConfirmUpgradeableTask>().WatchedVideo);
        Sail(ship => new UpgradeableSendShipCommand(ship, Source(), 5000, 0));
        Assert.Equal((0, false), (Map.GetConfirmationCount(), Source().IsFinalProgressOnTheWay()));
    }

    [Fact]
    public void AFormulaThatASourceCannotUseLeavesTheFigureOfTheRecord()
    {
        Define(ObjectType.Upgradeable, """{"def_id":900,"max_level":1,"levels":{"level":[{"sailors":7,"sailors_fid":11,"amount":500,"amount_fid":99}]}}""");
        Start();

        var source = (UpgradeableModel)Find("upgradeable", 900)!;
        // Neither formula 11 for the crew nor 99 for the amount can be used, so the plain 7 and
        // 500 stand and a warning is given.
        Assert.Equal((7, 500), (source.Sailors, source.GoalProgress));
        Assert.Contains("UpgradeableModel.getValueX: Unsupported valuex difficulty", Warnings);
    }

    [Theory]
    [InlineData("refresheable", "waits")]
    [InlineData("refresheable", "is away")]
    [InlineData("refresheable", "pays")]
    [InlineData("upgradeable", "is away")]
    [InlineData("upgradeable", "watches")]
    public void AnEmptiedSourceRestsFromTheShipsArrival(string kind, string player)
    {
        DefinePlace(kind, 900, """ "refresh_time":600,"travel_time":60,"material_id":5,"depletable":1,"max_level":1,"levels":{"level":[{"travel_time":60,"amount":20}]} """);
        Start();
        MapLocationModel Source() => Find(kind, 900)!;
        // The ship arrives after half of its travel time of 60, and the rest of 600 seconds counts
        // from there.
        var awake = Now + 30 + 600;
        Sail(ship => Source() is UpgradeableModel mine ? new UpgradeableSendShipCommand(ship, mine, 20, 0) : new RefresheableSendShipCommand(ship, (RefresheableModel)Source(), 20, 0));
        Restart();
        Assert.True(Source().GetConfirmationPending(Now));
        (Source() is UpgradeableModel full ? (BaseCommand)new UpgradeableConfirmCommand(full, 0) : new RefresheableConfirmCommand((RefresheableModel)Source())).Execute();
        // Time passes between the confirmation and the check, and the end of the rest must still
        // be the one reckoned from the arrival.
        Wait(100);
        Assert.Equal((true, awake), (Source().IsRefreshing, Source().RefreshEndTime));

        if (player is "pays" or "watches")
        {
            // Paying costs 3 of the 20 gems, watching costs none.
            new SpeedupRefreshDestinationCommand(3, Source(), player == "watches").Execute();
        }
        else
        {
            if (player == "is away")
                Restart(awake - Now - 5);
            // Now is read again, so this leads to the last second of the rest whether or not the
            // player was away before.
            Wait(awake - Now - 1);
            Assert.True(Source().IsRefreshing);
            Wait(1);
        }

        Assert.Equal((false, false, false), (Source().IsRefreshing, Source().Done, Source().GetConfirmationPending(Now)));
        Assert.Equal(player == "pays" ? 17 : 20, Amount(Material.Gem));
        // Just one of the two actions may be sent: the reset belongs to a rest that ran out by
        // itself, the speedup to one that was cut short.
        Assert.Equal([player is "pays" or "watches" ? "speedup_refresh_destination" : "reset_refresh_destination"], Actions.Where(action => action.Contains("_destination")));
    }

    [Fact]
    public void WrecksShareTheSpotsInKnownWatersAndWaitForAFreeOne()
    {
        Have("wreck", $$"""{"inst_id":1,"def_id":1,"status":1,{{Chest}}},{"inst_id":2,"def_id":1,{{Chest}}},{"inst_id":9,"def_id":99}""");
        Have("outpost", """{"def_id":1,"done":1}""");
        Start();
        // Recording starts before the push. As a single event is expected at the end, giving wreck
        // 3 its spot on arrival must not raise one.
        var placed = Record(Map, MapModelEvent.ShipwrecksSpotAssigned);
        ShipwreckModel Wreck(int id) => (ShipwreckModel)Find("wreck", id)!;

        Push($$$"""{"wreck":{"item":[{"inst_id":3,"def_id":2,{{{Chest}}}},{"inst_id":4,"def_id":1,{{{Chest}}}}]}}""");
        // The spots between lie in rooms that are still under their clouds.
        Assert.Equal((true, 0, Wreck(3).Definition.TotalSpots - 1, -1), (Wreck(1).Done, Wreck(2).SpotIdx, Wreck(3).SpotIdx, Wreck(4).SpotIdx));
        Assert.Equal(("chest_2", "2_REWARDS"), (Wreck(3).UiTexture, Wreck(3).ChestRewardProvider.SpineUIState));

        // Frees the last spot, which wreck 4, at -1 until now, has to take over.
        Map.HideLocations([3], ObjectType.Shipwreck);
        Assert.Equal([Wreck(4)], Assert.Single(placed).Locations);
        Assert.Equal((Wreck(3).IsoX, Wreck(3).IsoY), (Wreck(4).IsoX, Wreck(4).IsoY));
        Assert.Contains("addWrecks: Wreck defId 99 doesn't exist", Warnings);
        // A wreck of an unknown definition is left off the map with a warning, but its record must
        // stay in the save.
        Assert.Contains("""{"inst_id":9,"def_id":99}""", Save());
    }

    [Fact]
    public void AWreckLiesWhereItLayWhenTheOneBeforeItIsGone()
    {
        Have("wreck", $$"""{"inst_id":1,"def_id":1,{{Chest}}},{"inst_id":2,"def_id":1,{{Chest}}}""");
        Have("outpost", """{"def_id":1,"done":1}""");
        Start();
        int Spot() => ((ShipwreckModel)Find("wreck", 2)!).SpotIdx;
        // Wreck 1 still holds a spot, so this one is above 0. After the removal a fresh assignment
        // could move wreck 2 forward, and the test demands that it stays.
        var before = Spot();

        Map.RemoveLocation(1, ObjectType.Shipwreck);
        Restart();

        Assert.Equal((true, before), (before > 0, Spot()));
    }

    /// <summary>
    /// Five minutes are 300 seconds: 100 seconds after the due time leave 200. At 297 seconds just
    /// 3 would be left, yet the request comes after 5.
    /// </summary>
    [Theory]
    [InlineData(-100, 200)]
    [InlineData(-297, 5)]
    public void TheServerIsAskedForWrecksFiveMinutesAfterItsTime(int due, int seconds)
    {
        Start();
        Push($$"""{"next_wreck":{{Now + due}}}""");

        Wait(seconds - 1);
        Assert.DoesNotContain("generate_wreck", Actions);
        Wait(1);
        Assert.Contains("generate_wreck", Actions);
    }

    [Fact]
    public void ATestersPlaceholdersHaveIdsOfTheirOwnAndHisChestsShowEveryLook()
    {
        Start();
        var first = Assert.Single(Map.AddLocations([1], ObjectType.MapEditorLocation));
        Assert.False(GameContext.NotificationModel.HasNotification(first));
        Map.RemoveLocation(first.UniqueId, ObjectType.MapEditorLocation);
        // The id of the removed placeholder is not given out again; the next one gets the number
        // after it.
        Assert.Equal(first.UniqueId + 1, Assert.Single(Map.AddLocations([1], ObjectType.MapEditorLocation)).UniqueId);

        // The definition ids serve as a count only. The looks are dealt out as the chests are
        // made, and together they must show each UiState once.
        var chests = FakeChestLocation.GetAllDefIds().ConvertAll(_ => new FakeChestLocation().ChestProvider);
        Wait(3);
        Assert.All(chests, chest => Assert.InRange(chest.Rewards!.Count, 1, 5));
        Assert.Equal(
            Rules.GetAll<UIChestDefinition>(ObjectType.UiChest).Select(look => look.UiState).Order(), chests.Select(chest => chest.SpineUIState).Order());
    }

    [Fact]
    public void PathsAreDrawnToWhatTheShipCanReach()
    {
        DefinePlace("dealer", 900, """ "sailors":6,"map_x":10,"map_y":20,"iso_width":3,"iso_height":2 """);
        Start();
        var (dealer, source, home) = (Find("dealer", 900)!, Find("upgradeable", 261)!, Find("hometown", 1)!);
        // The position is the centre: 10 plus half the width of 3 is 11.5, and 20 plus half the
        // height of 2 is 21.
        Assert.Equal((11.5, 21, 10, 13, 20, 22), (dealer.IsoX, dealer.IsoY, dealer.Left, dealer.Right, dealer.Top, dealer.Bottom));

        // Five sailors are one too few for the dealer, who needs 6.
        Map.ShowPathsForSailorsCount(5);
        Assert.Equal((false, true, false), (dealer.DrawPath, source.DrawPath, home.DrawPath));
        // Asking for one place replaces the earlier choice, so the source loses its path, and the
        // dealer gets one whatever crew he needs.
        Map.ShowPathForLocation(900, ObjectType.Dealer);
        Assert.Equal((true, false, false), (dealer.DrawPath, source.DrawPath, home.DrawPath));
    }
}
