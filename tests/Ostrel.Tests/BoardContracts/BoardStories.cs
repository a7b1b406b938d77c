/*
 * Plays the board of orders from the player's side: handing in, taking down and replacing notes,
 * the signpost to a missing material, the way to the store, and the pilot's lessons. Each story
 * prepares a city with the helpers of BoardStory, where Pin and WithOrder fix the notes, then
 * presses real controls and checks both windows and game models. Time passes through player.Wait,
 * and WaitForServer lets an answer arrive before it is checked. Pictures are taken on the way.
 * Amounts that an action should change are read before it.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class BoardStories : BoardStory
{
    /// <summary>
    /// Storehouse and Bakery are building ids, Biscuits and Tickets are material ids; they count
    /// separately.
    /// </summary>
    private const int Storehouse = 8, Bakery = 16, Biscuits = 45, Tickets = 49;

    /// <summary>
    /// The first tap closes the thanks and the rest fall on the board beneath. Slot 2 holds an
    /// order for 10 stone that could be served, so any loss from the 50 stone would show that a
    /// stray tap had handed it in.
    /// </summary>
    [Fact]
    public void TapsTooManyOnTheThanksHandInNothingElse()
    {
        using var player = Play(Pin(WithOrder(City.AtLevel(9)), 2, "standard", 0, (Material.Stone, 10)).With(Material.Stone, 50));
        var board = OpenBoard(player);
        Choose(player, 1);
        board.Press("btnSend");
        player.WaitForServer();
        player.Picture("board-thanks");

        player.TapOn(player.In(UIView.BoardContractsCollectReward).Control("btnOk"), times: 8, pause: 150);

        Assert.Equal((true, 50), (board.IsOpen, player.Amount(Material.Stone)));
    }

    /// <summary>
    /// Follows one order from the alert in the city to the story quest. Slot 4 asks for more than
    /// the city has, so it can be chosen but not sent; slot 1 can be served.
    /// </summary>
    [Fact]
    public void AnOrderIsHandedInForCoinsAndRenownAndCountsForTheStory()
    {
        using var player = Play(Pin(WithOrder(City.AtLevel(7).InChapter(6)), 4, "time_limited", 7200, (Material.Wood, 900), (Material.Fish, 5), (Material.Stone, 60)));
        var coins = player.Amount(Material.Coin);
        Assert.True(player.Sees("grpAlertBoardContracts"));
        player.Picture("board-hud");

        var board = OpenBoard(player);
        Choose(player, 4);
        Assert.False(board.CanPress("btnSend"));
        player.Picture("board");
        Choose(player, 1);
        Assert.Equal("2/2", board.Row("lstContracts", 0).TextOf("lblRequirementsProgress"));
        // Kept before handing in, because the slot gets a new contract afterwards and only a
        // comparison with the old one shows the change.
        var first = Contracts.GetContract(1)!;
        HandIn(player);

        Assert.Equal((60, 40, coins + 500), (player.Amount(Material.Wood), player.Amount(Material.Fish), player.Amount(Material.Coin)));
        Assert.Equal("10/200", board.TextOf("lblPrestigeRewardProgress"));
        Assert.False(Contracts.SelectedContract!.IsSameAs(first));
        Assert.Equal(1, GameContext.Quests.GetQuestByType(QuestModel.Story)!.Tasks.Single(static task => task.ProgressType == ProgressTypes.FinishAnyBoardContract).Progress);
        board.Press("btnClose");
        // With the order served, the alert gives way to the plain info sign.
        Assert.Equal((false, true), (player.Sees("grpAlertBoardContracts"), player.Sees("grpInfoBoardContracts")));
    }

    /// <summary>
    /// The board comes with level 6. The xp still needed is given during play, so the contracts
    /// have to arrive without a restart, one for each of the slots 1 to 6.
    /// </summary>
    [Fact]
    public void ThereIsNoBoardBeforeLevelSix()
    {
        using var player = Play(City.AtLevel(5));
        Assert.False(player.Sees("btnBoardContracts"));

        GameContext.PlayerModel.UpdateXp(GameContext.PlayerModel.XpNext);
        player.WaitFor(() => Contracts.ContainsData);

        Assert.Equal([1, 2, 3, 4, 5, 6], Contracts.GetContracts().Select(static contract => contract.SlotId));
    }

    /// <summary>
    /// Both ways out of the wait start from the same open question about gems. Paying takes 2 gems;
    /// waiting it out takes none and must also close the question.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ANoteThatIsTakenDownIsReplacedAfterAWaitOrForGems(bool pays)
    {
        using var player = Play(WithOrder(City.AtLevel(9)));
        var gems = player.Amount(Material.Gem);
        var board = OpenBoard(player);
        board.Press("btnDelete");
        // Escape answers the confirmation with no, so the note must still hang there. The second
        // press below is the one that counts.
        player.Escape();
        Assert.Equal("default", board.State);

        board.Press("btnDelete");
        player.In(UIView.BoardContractsConfirmSkipJob).Press("btnConfirm");
        player.WaitForServer();
        Assert.Equal("NEXT_JOB", board.State);
        // The video offer is missing for this ordinary player; the tester's story below does get
        // it.
        Assert.False(board.Sees("btnSpeedUpVideoReward"));
        board.Press("btnSpeedUpGem");
        // For a wait that is over there is nothing to pay, and the question goes.
        if (pays)
            player.PayGems();
        else
            player.Wait(minutes: 10.1);
        player.WaitForServer();

        Assert.Equal("default", board.State);
        Assert.Equal(pays ? gems - 2 : gems, player.Amount(Material.Gem));
    }

    /// <summary>
    /// With the line cut, the delivery is made but no answer comes. After the kill and restart,
    /// goods, coins and renown must have changed exactly once: 60 wood left, 500 coins more, 10
    /// renown.
    /// </summary>
    [Fact]
    public void AKillBetweenDeliveryAndAnswerPaysOnce()
    {
        using var player = Play(WithOrder(City.AtLevel(9)));
        var coins = player.Amount(Material.Coin);
        var board = OpenBoard(player);
        var first = Contracts.GetContract(1)!;
        player.CutTheLine();
        board.Press("btnSend");
        player.Escape();
        Assert.Contains("SENDING_ON", board.States);
        // While the sending is pending, the note can neither be sent a second time nor thrown
        // away.
        Assert.False(board.CanPress("btnSend") || board.CanPress("btnDelete"));
        player.Wait(seconds: 1);

        player.KillAndStartAgain();

        Assert.Equal((60, coins + 500, 10), (player.Amount(Material.Wood), player.Amount(Material.Coin), Cycles.CurrentCycle!.PrestigePoints));
        Assert.False(Contracts.GetContract(1)!.IsSameAs(first));
    }

    /// <summary>
    /// The order runs for 60 seconds. The wait allows 65, and the game's own time must show that
    /// the note went neither early nor more than 3 seconds late.
    /// </summary>
    [Fact]
    public void AnUrgentOrderLeavesTheBoardWhenItsTimeIsUp()
    {
        using var player = Play(Pin(City.AtLevel(9), 1, "time_limited", 60, (Material.Wood, 40)));
        OpenBoard(player);
        var urgent = Contracts.GetContract(1)!;

        player.WaitFor(() => !Contracts.GetContract(1)!.IsSameAs(urgent), seconds: 65);

        Assert.InRange(GameContext.SynchronizedTime.Timestamp - urgent.GeneratedAt, 60, 63);
    }

    /// <summary>
    /// The order would be over after a minute, but the thanks stay open for seven. It counts as
    /// served from the moment it was sent: 100 - 40 = 60 wood, with coins and renown paid.
    /// </summary>
    [Fact]
    public void AnUrgentOrderIsServedAsItsThanksComeHoweverLongTheyAreRead()
    {
        using var player = Play(Pin(City.AtLevel(9), 1, "time_limited", 60, (Material.Wood, 40)).With(Material.Wood, 100));
        var coins = player.Amount(Material.Coin);
        OpenBoard(player).Press("btnSend");
        player.Wait(minutes: 7);

        Assert.True(player.Sees(UIView.BoardContractsCollectReward));
        Assert.Equal((60, coins + 500, 10), (player.Amount(Material.Wood), player.Amount(Material.Coin), Cycles.CurrentCycle!.PrestigePoints));
    }

    /// <summary>
    /// A contract whose time is long over makes the game ask the server for news. If the answer
    /// leaves it as it is, the game mustn't ask again at once.
    /// </summary>
    [Theory]
    [InlineData("exchange_cooldown")]
    [InlineData("time_limited")]
    public void AnAnswerThatChangesNothingIsNotMetWithAStreamOfRequests(string type)
    {
        using var player = Play(City.AtLevel(9));
        var stack = GameContext.CommunicationStack;
        // Generated at second 1 with a duration of 1, it ran out at once. Slot 7 lies outside the
        // six slots of the board.
        var over = JsonView.Parse($$"""{"item":[{"slot_id":7,"type":"{{type}}","generated_at":1,"duration":1}]}""");
        var requests = 0;
        // Lets the requests of the start go out first, so that the count begins with the command
        // below.
        player.WaitForServer();
        // Adds up the board updates and heartbeats in each collection sent; other tasks don't
        // count.
        stack.SignalCollectionSent.Add(() => requests += stack.QueuedTasks.Count(static task => task is BoardContractsUpdateTask or HeartbeatTask));

        new BoardContractsUpdateCommand(over).Execute();
        player.Wait(seconds: 1);
        Assert.Equal(1, requests);
        player.Wait(seconds: 70);

        // One request in the first second and two more in the next 70; a loop without a pause
        // would send far more.
        Assert.Equal(3, requests);
    }

    /// <summary>
    /// Begins at 23:00 on the last day of the pass, when an order still brings 10 tickets. Two
    /// hours later it is 01:00 on the next day and the pass is over.
    /// </summary>
    [Fact]
    public void WhileThePassRunsOrdersGiveItsPoints()
    {
        using var player = Play(City.AtLevel(9).OnLastDayOf(Festival.Harvest, hour: 23));
        OpenBoard(player);
        Choose(player, 2);
        player.Picture("board-pass");
        HandIn(player);
        Assert.Equal(10, player.Amount(Tickets));

        // Nobody has a use for them afterwards, so neither an older note nor the chest of a day on which the pass still ran promises any.
        player.Wait(hours: 2);
        Assert.DoesNotContain(GameContext.Quests.GetQuestByType(QuestModel.Daily)!.Rewards, static reward => reward.DefId == Tickets);
        player.CloseWindows();
        OpenBoard(player);
        Choose(player, 1);
        player.Picture("board-past-pass");
        // This order is handed in after the end and must leave the tickets at 10.
        HandIn(player);
        Assert.Equal(10, player.Amount(Tickets));
    }

    [Fact]
    public void ATesterWatchesVideosForRenownAndForANewNote()
    {
        using var player = Play(WithOrder(City.AtLevel(9).AsTester()));
        var board = OpenBoard(player);
        // Videos become available some time after the start, so the story waits for them before it
        // chooses the note.
        player.WaitFor(static () => GameContext.VideoService.IsAvailable(VideoRewardPlacement.BoardContracts));
        Choose(player, 6);
        Assert.Equal("10", board.TextOf("lblPrestigeStarAmountWatchAd"));
        board.Press("btnWatchAd");
        player.WaitFor(() => player.Sees(UIView.BoardContractsCollectVideoReward));
        player.Wait(seconds: 1);
        player.In(UIView.BoardContractsCollectVideoReward).Press("btnCollect");
        player.WaitForServer();
        // The renown is there once the reward has been collected and the server has answered, not
        // when the video ends.
        Assert.Equal(10, Cycles.CurrentCycle!.PrestigePoints);

        Choose(player, 1);
        board.Press("btnDelete");
        player.In(UIView.BoardContractsConfirmSkipJob).Press("btnConfirm");
        player.WaitForServer();
        player.WaitFor(() => board.CanPress("btnSpeedUpVideoReward"));
        board.Press("btnSpeedUpVideoReward");

        // The second video ends the wait for a new note; no gems are asked for on this way.
        player.WaitFor(() => board.State == "default", seconds: 30);
    }

    /// <summary>
    /// Follows the signpost for three kinds of source: wood to the sawmill in the city, cloth to
    /// the market's ship window, stone to an island's ship window. Starting from the map as well
    /// shows that the screen is changed when the goal needs it.
    /// </summary>
    [Theory]
    [InlineData(Material.Wood, false)]
    [InlineData(Material.Wood, true)]
    [InlineData(Material.Cloth, false)]
    [InlineData(Material.Cloth, true)]
    [InlineData(Material.Stone, false)]
    public void TheWayToAWantedMaterialLeadsToItsWorkshopOrItsIsland(int material, bool fromTheMap)
    {
        const int Quarry = 5;
        var city = City.AtLevel(10).WithoutBuilding(Quarry);
        // 5000 is more than the city has, so the requirement stays open and its info button has a
        // way to show. Without the quarry, stone can't come from the city; for wood the ships are
        // taken away, so that the way leads to the sawmill.
        using var player = Play(Pin(material == Material.Wood ? city.WithoutShips() : city, 1, "standard", 0, (material, 5000)));
        if (fromTheMap)
            player.GoToMap();
        OpenBoard(player).Row("lstRequirements", 0).Press("btnInfo");

        player.In(UIView.BoardContractsRequirementsInfo).Press("btnGoTo");
        player.Wait(seconds: 2);

        player.Picture($"board-way-{material}-{fromTheMap}");
        Assert.False(player.Sees(UIView.BoardContracts));
        Assert.Equal(material == Material.Wood, GameContext.CityScreen!.IsRendered);
        Assert.True(material == Material.Wood
            ? GameContext.UI.BuildingMenuHasTarget(player.BuildingModel("sawmill"))
            : player.Sees(material == Material.Cloth ? UIView.MarketplaceSendShip2 : UIView.UpgradeableSendShip2));
    }

    /// <summary>
    /// Two workshops make iron. Each is busy once, so a signpost that simply took the first or the
    /// last in the list would fail one of the two cases.
    /// </summary>
    [Theory]
    [InlineData("steelworks", "grand steelworks")]
    [InlineData("grand steelworks", "steelworks")]
    public void TheSignpostLeadsToTheWorkshopThatCanStartNow(string busy, string idle)
    {
        using var player = Play(City.AtLevel(30).With(Material.Stone, 8000));
        var atWork = player.BuildingModel(busy);
        // The start must succeed, or both workshops would be idle and the story would prove
        // nothing.
        Assert.True(ProductionRules.Start(atWork, atWork.LevelDefinition!.Production[0]));
        MaterialSource.Explain(Material.Iron);

        player.In(UIView.BoardContractsRequirementsInfo).Press("btnGoTo");
        player.Wait(seconds: 2);

        Assert.True(GameContext.UI.BuildingMenuHasTarget(player.BuildingModel(idle)));
    }

    /// <summary>
    /// The words tell apart goods that can be had now (BOARD_MORE_HERE), goods whose source isn't
    /// ready (BOARD_FROM_HERE) and a mere direction (BOARD_WAY_HERE). Each row sets a level at
    /// which the obvious source is ruled out for the reason beside it.
    /// </summary>
    [Theory]
    [InlineData(20, Material.Iron, "BOARD_MORE_HERE", "Grumble Mountain")] // the steelworks is busy
    [InlineData(12, Biscuits, "BOARD_MORE_HERE", "Salt Pans")] // the bakery lacks salt
    [InlineData(12, 62, "BOARD_FROM_HERE", "Cookhouse")] // still a ruin
    [InlineData(8, 44, "BOARD_FROM_HERE", "Date Garden")] // paid with sugar, while Coffee Cove waits for a higher level
    [InlineData(7, Material.Cloth, "BOARD_WAY_HERE", "Attic Hatch")] // the market does not swap it yet
    public void TheSignpostLeadsWhereGoodsAreHadNowAndOtherwiseDoesNotPromiseThem(int level, int material, string words, string place)
    {
        using var player = Play(City.AtLevel(level).OnDay(16).With(Material.Stone, 300));
        // Covers the steelworks being absent as well as being a ruin; in both cases there is
        // nothing to start and the row goes on.
        if (player.BuildingModel("steelworks") is { IsRuin: false } steelworks)
            Assert.True(ProductionRules.Start(steelworks, steelworks.LevelDefinition!.Production[0]));

        MaterialSource.Explain(material);

        var window = player.In(UIView.BoardContractsRequirementsInfo);
        Assert.Equal((player.Says(words), place), (window.TextOf("lblMoreHere"), window.TextOf("lblGoTo")));
    }

    /// <summary>
    /// Checks the promise at four moments: before sending, with the ship under way, just after it
    /// has reached the island, and half an hour later. The two islands differ at the third.
    /// </summary>
    [Theory]
    [InlineData("Rain Barrel", 40, false)] // it rests until it is full again
    [InlineData("Penny Cay", Material.Coin, true)] // its next level has more
    public void TheSignpostPromisesNothingOfAnIslandWhoseLastLoadIsTaken(string name, int material, bool hasMoreAfterwards)
    {
        const int PennyCay = 262;
        // Penny Cay has 390 of 400 taken, so 10 are left and one ship can fetch them all. Once
        // they are gone, its next level offers more.
        using var player = Play(City.AtLevel(8).Edit(static city => city["upgradeables"] = JsonNode.Parse(
            $$"""{"item":[{"def_id":{{PennyCay}},"level":2,"amount":400,"progress":390,"player_level":8}]}""")));
        var island = player.Places.Single(place => player.Says(place.NameLoc!) == name);
        var window = player.In(UIView.BoardContractsRequirementsInfo);
        MaterialSource.Explain(material);
        Assert.True(IsPromised());

        var ship = ShipsInService[0];
        // The two kinds of island need different errands; anything that isn't a barrel has to be
        // an upgradeable island, or the cast fails.
        Errand errand = island is RefresheableModel barrel ? new RefresheableErrand(barrel, olderFlow: false) : new UpgradeableErrand((UpgradeableModel)island, olderFlow: false);
        Assert.True(errand.For(ship).Send());
        player.Wait(seconds: 2);
        player.Picture($"signpost-on-the-way-{name}");
        Assert.False(IsPromised());
        // Half the travel time is the way out, and one second more puts the ship past its arrival.
        player.Wait(seconds: ship.TravelTime / 2 + 1);
        Assert.Equal(hasMoreAfterwards, IsPromised());
        player.Wait(minutes: 30);
        Assert.True(IsPromised());

        // Reads both labels afresh at each call, so the same window must change its words without
        // being opened again.
        bool IsPromised() => (player.Says("BOARD_MORE_HERE"), name) == (window.TextOf("lblMoreHere"), window.TextOf("lblGoTo"));
    }

    /// <summary>
    /// The window is opened while the steelworks is busy and stays open. When the work ends within
    /// the four minutes, the signpost must name the steelworks without being asked again.
    /// </summary>
    [Fact]
    public void TheSignpostTurnsToAWorkshopThatHasJustFinished()
    {
        using var player = Play(City.AtLevel(20).With(Material.Stone, 300));
        var steelworks = player.BuildingModel("steelworks");
        Assert.True(ProductionRules.Start(steelworks, steelworks.LevelDefinition!.Production[0]));
        MaterialSource.Explain(Material.Iron);

        player.Wait(minutes: 4);

        Assert.Equal("Steelworks", player.In(UIView.BoardContractsRequirementsInfo).TextOf("lblGoTo"));
    }

    /// <summary>
    /// The net is filled before the question is put, so the way must end at the boat, with the hint
    /// that it is full.
    /// </summary>
    [Fact]
    public void TheSignpostToFishLeadsToAFullNet()
    {
        using var player = Play(City.AtLevel(8));
        player.Catch();
        MaterialSource.Explain(Material.Fish);
        player.Picture("fish-missing");

        player.In(UIView.BoardContractsRequirementsInfo).Press("btnGoTo");
        player.Wait(seconds: 1);
        player.Picture("fish-found");

        Assert.Equal(player.Says("BOAT_FULL"), player.In(UIView.TextHint).TextOf("lblText"));
    }

    /// <summary>
    /// The board is opened from the bakery's own menu. Biscuits lead back to that menu, wood to
    /// another workshop in the same city, and cloth away to the map, so the old menu must return in
    /// the first case and stay closed in the others.
    /// </summary>
    [Theory]
    [InlineData(Biscuits, "bakery")]
    [InlineData(Material.Wood, "sawmill")]
    [InlineData(Material.Cloth, null)]
    public void FromTheBakerysMenuTheWayLeadsBackToItOrAwayFromIt(int material, string? workshop)
    {
        using var player = Play(Pin(workshop is null ? City.AtLevel(14) : City.AtLevel(14).With(42, 90).With(43, 90).WithoutShips(), 1, "standard", 0, (material, 5000)));
        player.TapOn(player.Building(Bakery));
        player.Wait(seconds: 2);
        player.In(UIView.BuildingMenuNew).Press("btnBoardContracts");
        player.In(UIView.BoardContracts).Row("lstRequirements", 0).Press("btnInfo");

        player.In(UIView.BoardContractsRequirementsInfo).Press("btnGoTo");
        player.Wait(seconds: 2);

        Assert.Equal(material == Biscuits, player.Sees(UIView.BuildingMenuNew));
        Assert.Equal(workshop is null, GameContext.MapScreen!.IsRendered);
        // On the map there is no building menu or city camera to check.
        if (workshop is null)
            return;
        var building = player.BuildingModel(workshop);
        Assert.True(GameContext.UI.BuildingMenuHasTarget(building));
        // The menu alone isn't enough: the camera must also have moved to the workshop.
        Assert.Equal(building.HorizontalCenter, GameContext.CityScreen!.CameraX, tolerance: 1);
    }

    /// <summary>
    /// Store and club are opened one from the other, and a single Escape from either must bring the
    /// board back.
    /// </summary>
    [Fact]
    public void TheStoreLeadsBackToTheBoardAlsoByWayOfTheClub()
    {
        using var player = Play(City.AtLevel(9).With(Material.Wood, 10));
        OpenBoard(player).Control("nvStorage").Press("btnStorage");
        Assert.False(player.Sees(UIView.BoardContracts));
        player.Escape();
        Assert.True(player.Sees(UIView.BoardContracts));

        player.In(UIView.BoardContracts).Control("nvStorage").Press("btnStorage");
        player.In(UIView.Storage).Press("btnSubscribe");
        Assert.Equal((true, false), (player.Sees(UIView.Subscription2), player.Sees(UIView.BoardContracts)));
        player.Escape();
        Assert.True(player.Sees(UIView.BoardContracts));

        // But not when he asks for something else.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Wood, StorageRoom.Capacity);
        player.In(UIView.BoardContracts).Control("nvStorage").Press("btnStorage");
        player.In(UIView.Storage).Press("btnEnlarge");
        player.Wait(seconds: 1);
        player.Picture("board-to-storehouse");
        Assert.Equal((true, false), (player.In(UIView.BuildingMenu).Sees("btnUpgrade"), player.Sees(UIView.BoardContracts)));
    }

    /// <summary>
    /// With no storehouse and no room for materials, the button on the board must lead to the
    /// renovation of the ruin instead of a store.
    /// </summary>
    [Fact]
    public void WithoutAStorehouseTheBoardLeadsToItsRuin()
    {
        using var player = Play(City.AtLevel(9).WithoutBuilding(Storehouse).Edit(static saved => saved["mat_slot_max"] = 0));
        var store = OpenBoard(player).Control("nvStorage");
        player.Picture("board-no-store");

        store.Press("btnVisitShop");

        Assert.True(player.Sees(UIView.BuildingRenovation) && !player.Sees(UIView.BoardContracts));
    }

    /// <summary>
    /// Lessons 40 to 43 run from the way to the board to the meaning of renown. The interrupted
    /// case kills the game two steps into lesson 41; after the restart the player opens the board
    /// himself, and the teaching must still reach its end.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThePilotTeachesTheBoardOnANoteThatCanBeServed(bool isInterrupted)
    {
        using var player = Play(City.AtLevel(6).WithLessons(40, 41, 42, 43));
        if (isInterrupted)
        {
            player.Learn(40);
            player.FollowTheHand(() => false);
            player.FollowTheHand(() => false);
            player.KillAndStartAgain();
            OpenBoard(player);
        }

        // Follows the pilot's hand step by step until lesson 42 begins; how many steps that takes
        // depends on where the restart left off.
        while (player.Lesson != 42)
            player.FollowTheHand(() => player.Lesson == 42, "lesson-board");
        player.Learn(42);
        player.In(UIView.BoardContractsCollectReward).Press("btnOk");
        player.Learn(43, pictures: "lesson-renown");
        player.Wait(seconds: 3);

        var board = player.In(UIView.BoardContracts);
        Assert.True(player.HasLearnt(40) && player.HasLearnt(41));
        Assert.Equal("5/200", board.TextOf("lblPrestigeRewardProgress"));
        // The lesson must leave the renown bar fully visible again.
        Assert.Equal(1, board.Control("grpPrestigeProgress").As<Ostrel.UI.Group>().Alpha, 2);
    }

    /// <summary>
    /// The pilot is speaking while the note is already open. A player who presses send at once must
    /// be served, and lesson 41 then counts as learnt.
    /// </summary>
    [Fact]
    public void TheNoteThatLiesOpenCanBeHandedInThroughThePilotsWords()
    {
        using var player = Play(WithOrder(City.AtLevel(6).WithLessons(40, 41)));
        player.Learn(40);
        player.WaitFor(() => player.Lesson == 41);
        player.Wait(seconds: 2);
        player.Picture("lesson-board-open");

        // The tap goes to the button's place on the screen rather than to the control itself, so
        // whatever the pilot lays over it takes part in the test.
        var send = player.In(UIView.BoardContracts).Control("btnSend").Place;
        player.TapOn(player.At(send.X, send.Y));
        player.In(UIView.BoardContractsCollectReward).Press("btnOk");

        Assert.Equal((true, 60), (player.HasLearnt(41), player.Amount(Material.Wood)));
    }

    /// <summary>
    /// Rows count from 0 and slots from 1, so row 2 is slot 3, for which an order of 5 wood is
    /// pinned. The note may be picked during the pilot's first words (atOnce) or one step later.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void ThePilotHasHimPickAnyNoteThatCanBeServed(int row, bool atOnce)
    {
        using var player = Play(Pin(WithOrder(City.AtLevel(6).WithLessons(40, 41)), 3, "standard", 0, (Material.Wood, 5)));
        player.Learn(40);
        player.WaitFor(() => player.Lesson == 41);
        var guide = player.In(UIView.PersonalGuideNew);
        if (!atOnce)
            player.FollowTheHand(static () => false);
        player.Wait(seconds: 1);
        player.Picture("lesson-board-pick");

        var note = player.In(UIView.BoardContracts).Row("lstContracts", row).Control("btnOpen").Place;
        player.TapOn(player.At(note.X, note.Y));
        player.Wait(seconds: 3);
        // Whichever note was picked, it must be the selected one, and the pilot must have moved on
        // to his third speech.
        Assert.Equal((row + 1, player.Says("GUIDE_41_3")), (Contracts.SelectedContract!.SlotId, guide.TextOf("lblSpeech")));
        player.Learn(41);
        Assert.True(player.Sees(UIView.BoardContractsCollectReward));
    }

    /// <summary>
    /// The note is chosen before lesson 41 begins, so the pilot must skip the picking and start
    /// with the speech about handing it over.
    /// </summary>
    [Fact]
    public void WhoHasPickedTheNoteAlreadyIsOnlyAskedToHandItOver()
    {
        using var player = Play(City.AtLevel(6).WithLessons(41));
        OpenBoard(player);
        Choose(player, 2);
        player.WaitFor(() => player.Lesson == 41);
        player.Wait(seconds: 3);

        Assert.Equal(player.Says("GUIDE_41_3"), player.In(UIView.PersonalGuideNew).TextOf("lblSpeech"));
        player.Learn(41);
    }

    /// <summary>
    /// The reward is collected either before any of the pilot's words were followed or after two of
    /// them. Both must end the lesson.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void TheFirstRewardCanBeCollectedThroughThePilotsWords(int heard)
    {
        using var player = Play(WithOrder(City.AtLevel(6).WithLessons(42)));
        var board = OpenBoard(player);
        Choose(player, 1);
        board.Press("btnSend");
        for (var speech = 0; speech < heard; speech++)
            player.FollowTheHand(static () => false);
        player.WaitFor(() => player.In(UIView.PersonalGuideNew).Sees("btnNext"));
        player.Wait(seconds: 1);

        var collect = player.In(UIView.BoardContractsCollectReward).Control("btnOk").Place;
        player.TapOn(player.At(collect.X, collect.Y));
        player.Wait(seconds: 0.1);
        player.Picture("board-collected");
        player.Wait(seconds: 1);
        // Lesson 0 means that none is running: the tap must both collect the reward and finish
        // lesson 42, with the 40 wood paid once.
        Assert.Equal((0, true, 60), (player.Lesson, player.HasLearnt(42), player.Amount(Material.Wood)));
    }

    /// <summary>
    /// The player opens the board and serves a note before the pilot can teach it. Lessons 40 and
    /// 41 then count as learnt without being given, while 42 is still spoken and 43 is still
    /// taught.
    /// </summary>
    [Fact]
    public void WhoeverServesANoteByHimselfIsNotTaughtToButHearsWhatRenownIs()
    {
        using var player = Play(Pin(WithOrder(City.AtLevel(6).WithLessons(40, 41, 42, 43)), 2, "standard", 0, (Material.Wood, 5)));
        var (guide, thanks) = (player.In(UIView.PersonalGuideNew), player.In(UIView.BoardContractsCollectReward));
        var board = OpenBoard(player);
        Choose(player, 1);
        board.Press("btnSend");
        player.WaitFor(() => guide.Sees("btnNext"));

        var (place, heard) = (thanks.Control("lblTextFirst").Place, new List<string?>());
        // Taps on the text of the thanks, not on its button, until no lesson is left, and notes
        // what the pilot says after each tap. Collecting the speeches shows that the one about
        // renown wasn't passed over.
        while (player.Lesson != 0)
        {
            player.Wait(seconds: 1);
            player.TapOn(player.At(place.X, place.Y));
            heard.Add(guide.TextOf("lblSpeech"));
        }
        Assert.Contains(player.Says("GUIDE_42_3"), heard);
        player.Picture("board-thanks");
        thanks.Press("btnOk");

        // What he has not seen yet is left to teach.
        player.Learn(43, pictures: "board-renown");
        Assert.True(player.HasLearnt(40) && player.HasLearnt(41));
    }
}
