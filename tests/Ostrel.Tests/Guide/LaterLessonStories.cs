/*
 * Plays the city game through a scripted player and checks when the later guide lessons begin,
 * where they lead and how they end. A story builds its player with Play from a city whose
 * WithLessons names the lessons at stake, then goes along with the guide through FollowTheHand or
 * Learn, or leaves it with Escape or a tap. It reads player.Lesson, where 0 means that no lesson
 * is running, and HasLearnt for what counts as finished. KillAndStartAgain shows what outlives a
 * restart. Much is read from GameContext, which belongs to the running game and not to the story.
 */
namespace Ostrel.Tests;

public sealed class LaterLessonStories : ShipStory
{
    /// <summary>
    /// Lesson numbers, as they are handed to WithLessons and compared with player.Lesson. The
    /// picture names carry the same numbers, such as lesson20 for Depot.
    /// </summary>
    private const int Depot = 20, Storehouse = 21, Crew = 22, SawmillUpgrade = 23, ShipyardUpgrade = 24;
    private const int CornerShown = 30, CornerRenovated = 31, CornerUnveiled = 32, CornerDressed = 33;
    /// <summary>
    /// A skin and not a lesson: it is compared with SelectedSkinId and IsOwnedSkinId.
    /// </summary>
    private const int FlowerBed = 13;
    private const int TokenShip = 70, TokenCrossroad = 71, OpeningDay = 72, TavernRenovation = 80;
    private const int SnowmanRock = 1345;

    /// <summary>
    /// The sawmill rows pin the threshold to a single point: at level 3 nothing is taught with 74
    /// experience, and with 75 it is. The shipyard rows are coarser and only show that 0 and 200
    /// lie on different sides at level 4.
    /// </summary>
    [Theory]
    [InlineData(SawmillUpgrade, 3, 3, 74, false)]
    [InlineData(SawmillUpgrade, 3, 3, 75, true)]
    [InlineData(ShipyardUpgrade, 2, 4, 0, false)]
    [InlineData(ShipyardUpgrade, 2, 4, 200, true)]
    public void AnUpgradeIsTaughtFromTheMiddleOfItsLevel(int lesson, int building, int level, int xp, bool isTaught)
    {
        using var player = Play(Rich(level).WithXp(xp).WithBuilding(1, 2).WithBuilding(building, 1).WithLessons(lesson));
        player.Wait(seconds: 4);

        // Without a lesson there is nothing to follow, and the assertion below still judges the
        // case: a lesson that wrongly stays away leaves the building without its upgrade.
        if (player.Lesson != 0)
            player.Learn(lesson, pictures: $"lesson{lesson}");

        Assert.Equal(isTaught, player.BuildingModel(building).IsUpgrading);
    }

    [Theory]
    [InlineData("btnCancel")]
    [InlineData("btnClose")]
    [InlineData(null)]
    public void WhileTheHandWaitsNothingElseTakesAClickButTheWayOutWhichEndsTheLessonForGood(string? wayOut)
    {
        using var player = Play(Rich(4).WithXp(200).WithBuilding(1, 2).WithBuilding(2, 1).WithLessons(ShipyardUpgrade));
        // The wood is noted before the first step, so that the end of the story can prove that no
        // upgrade was paid for.
        var (wood, guide) = (player.Amount(Material.Wood), player.In(UIView.PersonalGuideNew));
        // The menu's case stops one window earlier than the others, because btnCancel is tried
        // while the building menu is open, and btnClose and Escape in the upgrade window.
        var window = wayOut == "btnCancel" ? UIView.BuildingMenu : UIView.BuildingUpgrade;
        // The condition given to FollowTheHand never holds, so it is this loop that decides where
        // to stop: as soon as the wanted window is open.
        while (!player.Sees(window))
            player.FollowTheHand(static () => false);
        player.WaitFor(() => guide.Sees("grpHand"));

        // A tap away from the hand must change neither the window nor the lesson.
        player.TapOn(player.At(200, 400));
        player.Wait(seconds: 1);
        Assert.Equal((true, ShipyardUpgrade), (player.Sees(window), player.Lesson));

        // Null stands for the Escape key. The cancel button is looked for in the main HUD, the
        // cross in the window itself; "is var" matches whatever it is given and merely names the
        // place.
        if (wayOut is null)
            player.Escape();
        else if (player.In(wayOut == "btnCancel" ? UIView.MainHud : window).Control(wayOut).Place is var place)
            player.TapOn(player.At(place.X, place.Y));
        player.Wait(seconds: 1);
        // Escape takes away the lesson alone and leaves the window open, while the two buttons
        // close the window with it. The camera must be free again in all three cases.
        Assert.Equal((0, wayOut is null, false), (player.Lesson, player.Sees(window), GameContext.CityScreen!.CameraLock));

        // A restart and a quarter of an hour give the lesson ample chance to return. Unchanged
        // wood shows that the upgrade was not begun on the way.
        player.KillAndStartAgain();
        player.Wait(minutes: 15);
        Assert.Equal((0, wood), (player.Lesson, player.Amount(Material.Wood)));
    }

    [Fact]
    public void OneLessonFollowsOnTheOtherAtOnceAndAfterEscapeAMinuteLater()
    {
        const int NoticeBoard = 40, Note = 41, Challenges = 50;
        using var player = Play(City.AtLevel(7).WithLessons(NoticeBoard, Note, Challenges));
        player.Learn(NoticeBoard);
        // No time passes between the end of the first lesson and this check, so the second must
        // already be running.
        Assert.Equal(Note, player.Lesson);

        // Leaving a lesson counts as having learnt it, and the board beneath stays open.
        player.Escape();
        Assert.Equal((0, true, true), (player.Lesson, player.HasLearnt(Note), player.Sees(UIView.BoardContracts)));
        // The first Escape was used up by the lesson, so the board needs one of its own.
        player.Escape();
        // The minute's pause is caught from both sides: nothing after 55 seconds, the next lesson
        // after 61.
        player.Wait(seconds: 55);
        Assert.Equal(0, player.Lesson);
        player.Wait(seconds: 6);
        Assert.Equal(Challenges, player.Lesson);
        player.Learn(Challenges);
    }

    [Fact]
    public void NoLessonBeginsWhileThePlayersHandIsAtWork()
    {
        using var player = Play(Rich(4).WithXp(200).WithBuilding(1, 2).WithBuilding(2, 1).WithLessons(ShipyardUpgrade));
        // The city is one in which the shipyard lesson is due, so only the clicks, a second apart,
        // can be holding it back.
        for (var click = 0; click < 5; click++)
        {
            player.TapOn(player.OpenWater());
            player.Wait(seconds: 1);
            Assert.Equal(0, player.Lesson);
        }
        // On his way to the next click.
        for (var move = 0; move < 5; move++)
        {
            // The pointer goes from 300 to 500 in steps of 50, once a second and without a click.
            // Movement alone has to delay the lesson too.
            player.Hover(player.At(300 + 50 * move, 400));
            player.Wait(seconds: 1);
            Assert.Equal(0, player.Lesson);
        }
        // A button held down for five seconds counts as work although nothing moves. The lesson
        // may come only after LetGo, and then within three seconds.
        player.PickUp(player.OpenWater());
        player.Wait(seconds: 5);
        Assert.Equal(0, player.Lesson);
        player.LetGo();
        player.WaitFor(() => player.Lesson == ShipyardUpgrade, seconds: 3);
        // This Escape was meant for what was there before.
        player.SendKey(GKeyCode.Escape, down: true);
        player.SendKey(GKeyCode.Escape, down: false);
        player.Wait(seconds: 1);
        // The key went down in the very moment the lesson appeared, and the lesson has to survive
        // it. The other stories leave a lesson that has been on the screen for longer.
        Assert.Equal(ShipyardUpgrade, player.Lesson);
    }

    [Fact]
    public void AClickThatWasOnItsWayToAWindowsCrossDoesNotEndTheLessonThatCameBetween()
    {
        const int Note = 41;
        using var player = Play(City.AtLevel(7).WithLessons(Note));
        var guide = player.In(UIView.PersonalGuideNew);
        player.Press("btnBoardContracts");
        // The place of the cross is taken before the lesson covers the window, for both taps aim
        // at where the cross was seen.
        var cross = player.Control("btnClose").Place;
        player.WaitFor(() => guide.Sees("btnNext"));
        // Four tenths of a second after the button appears, a click may still have been meant for
        // the window.
        player.Wait(seconds: 0.4);

        player.TapAtOnce(player.At(cross.X, cross.Y));
        player.Wait(seconds: 1);
        Assert.Equal(Note, player.Lesson);

        // The same tap on the same spot, now more than a second later, is taken as meant for the
        // lesson and ends it.
        player.TapAtOnce(player.At(cross.X, cross.Y));
        player.Wait(seconds: 1);
        Assert.Equal((0, true), (player.Lesson, player.HasLearnt(Note)));
    }

    [Fact]
    public void WhoeverLeavesTheTavernLessonIsNotToldOfPiecesThatHeLacks()
    {
        const int Introduction = 81, Hiring = 88, Usage = 82;
        using var player = Play(City.AtLevel(6).WithLessons(Introduction, Hiring, Usage));
        player.WaitFor(() => player.Lesson == Introduction);

        player.Escape();
        // After an Escape the next lesson may follow a minute later, so a shorter wait would prove
        // nothing about Hiring.
        player.Wait(minutes: 1);

        // Hiring is neither begun nor written off as learnt: it merely does not come.
        Assert.Equal((0, true, false), (player.Lesson, player.HasLearnt(Introduction), player.HasLearnt(Hiring)));
    }

    [Fact]
    public void WhatThePlayerHasDoneAlreadyIsNotTaught()
    {
        // The slot is stored as renovated and already wears the flower bed, which leaves the four
        // corner lessons nothing to show.
        using var player = Play(City.AtLevel(12).WithRow("decoration_slot", new { def_id = 1, renovated = 1, selected_skin = FlowerBed, owned_skins_def_ids = new[] { FlowerBed } })
            .WithLessons(SawmillUpgrade, ShipyardUpgrade, TavernRenovation, CornerShown, CornerRenovated, CornerUnveiled, CornerDressed));

        player.Wait(seconds: 4);
        // The restart must find what the guide has settled, so the server has to have received it
        // first.
        player.WaitForServer();
        Assert.False(player.Sees(UIView.PersonalGuideNew));
        player.KillAndStartAgain();

        // After the restart the guide has no model at all, which is stricter than an empty screen.
        Assert.Null(GameContext.PersonalGuideModelNew);
    }

    [Fact]
    public void TheTavernIsRenovatedAlsoWhenTheGameIsClosedDuringTheWork()
    {
        using var player = Play(Rich(8).WithoutBuilding(6).WithLessons(TavernRenovation));
        // The body is empty because the condition does the work: each call goes a step further,
        // until the renovation is under way.
        while (player.FollowTheHand(() => player.BuildingModel("tavern").IsRenovating))
        {
        }

        // The game is closed between the start of the work and its end, and the lesson has to be
        // picked up from there and brought to its close.
        player.KillAndStartAgain();
        player.Learn(TavernRenovation, pictures: "lesson80");

        Assert.Equal(1, player.BuildingModel("tavern").Level);
    }

    [Theory]
    [InlineData(600)]
    [InlineData(150)]
    public void ACornerIsShownRenovatedUnveiledAndDressedAtThePilotsExpense(int coins)
    {
        using var player = Play(Rich(4).With(Material.Coin, coins).WithLessons(CornerShown, CornerRenovated, CornerUnveiled, CornerDressed));
        // The highest balance seen after any frame. Comparing only the start and the end would
        // miss a gift that lay in the purse for a moment and could have been carried off.
        var most = 0.0;
        player.AfterFrame = _ => most = Math.Max(most, player.Amount(Material.Coin));

        // Learn is given the second lesson of the chain, and on the way there it passes through
        // the first, whose number the pictures bear.
        player.Learn(CornerRenovated, pictures: "lesson30");
        player.Wait(seconds: 60);
        player.FollowTheHand(static () => false);
        player.WaitFor(() => player.Sees(UIView.DecorationRenovatedInfo));
        // News of another corner comes at once, and again while the pilot waits for the click.
        GameContext.Decorations.DispatchEvent(new DecorationsModelEvent(DecorationsModelEvent.Changed));
        // The first event came before the hand was there, the second comes while it waits. Neither
        // may upset the lesson, which is still followed to its end after a minute's pause.
        player.WaitFor(() => player.In(UIView.PersonalGuideNew).Sees("grpHand"));
        GameContext.Decorations.DispatchEvent(new DecorationsModelEvent(DecorationsModelEvent.Changed));
        player.Wait(minutes: 1);
        player.Learn(CornerDressed, pictures: "lesson32");
        player.Wait(seconds: 2);

        // Nor is there a moment at which he could leave with the gift.
        Assert.Equal((coins, coins), (player.Amount(Material.Coin), most));
        Assert.Contains(GameContext.Decorations.SlotsKeys, static key => GameContext.Decorations.GetSlotData(key)!.SelectedSkinId == FlowerBed);
        // Nothing of the guide may linger: the town is out of building mode, the camera moves and
        // the settings can be opened.
        Assert.Equal((false, false, true), (GameContext.Control.City!.IsBuilding, GameContext.CityScreen!.CameraLock, player.CanPress("btnSettings")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EitherOfTwoCornersCanBeRebuiltForThePilot(bool atOnce)
    {
        using var player = Play(City.AtLevel(5).With(Material.Coin, 500).OnScreen(1024, 768).WithLessons(CornerShown, CornerRenovated));
        player.WaitFor(() => player.Lesson == CornerShown);
        // In one case the pilot is interrupted at his first words, in the other after one step
        // with the hand.
        if (!atOnce)
            player.FollowTheHand(static () => false);
        player.Wait(seconds: 1);
        player.Picture("two-corners");

        // The hammer is looked for over DECO_A2 and tapped directly, without the hand, and the
        // lesson has to accept that corner.
        var hammer = player.In(UIView.DecorationRenovationInfo, GameContext.CityScreen!.GetDecorationPosition("DECO_A2")).Control("btnRenovate").Place;
        player.TapOn(player.At(hammer.X, hammer.Y));
        player.Learn(CornerRenovated);

        // A start time above zero means that the work has begun, and the untouched 500 coins that
        // it cost the player nothing.
        Assert.Equal((true, 500), (GameContext.Decorations.GetSlotData("DECO_A2")!.RenovationStartTime > 0, player.Amount(Material.Coin)));
    }

    [Theory]
    [InlineData(0.2, true)]
    [InlineData(0.9, true)]
    [InlineData(0.2, false)]
    public void TheWholeCardOpensTheFirstChallenge(double height, bool atOnce)
    {
        const int FirstChallenge = 51;
        using var player = Play(City.AtLevel(7).WithLessons(FirstChallenge));
        player.Press("btnChallenges");
        player.WaitFor(() => player.Lesson == FirstChallenge);
        if (!atOnce)
            player.FollowTheHand(static () => false);
        player.Wait(seconds: 1);

        // The point lies halfway across the card and at the given share of its height, so 0.2 is
        // near the top and 0.9 near the bottom. The hand need not point there.
        var card = player.In(UIView.Challenges).Row("lstSlots", 0).Control("btnDetail").Near(0.5, height).Place;
        player.TapOn(player.At(card.X, card.Y));
        player.Wait(seconds: 1);
        Assert.True(player.Sees(UIView.ChallengePersonalDetail));
    }

    [Fact]
    public void WhoeverSendsThePilotAwayKeepsHisTreats()
    {
        using var player = Play(City.AtLevel(4).With(Material.Coin, 500).With(Material.Wood, 30).WithLessons(CornerRenovated, CornerDressed));
        var (renovation, looks) = (player.In(UIView.DecorationRenovation), player.In(UIView.DecorationShopControls));
        player.In(UIView.DecorationRenovationInfo).Press("btnRenovate");
        player.WaitFor(() => player.Lesson == CornerRenovated);
        player.Wait(seconds: 1);
        var close = renovation.Control("btnClose").Place;
        // One tap on the cross ends the lesson and closes its window together.
        player.TapOn(player.At(close.X, close.Y));
        Assert.Equal((0, false), (player.Lesson, renovation.IsOpen));
        // The offer has to outlive both the refusal and a restart. The purse is compared only at
        // the end, so it covers the renovation and the look alike.
        player.KillAndStartAgain();
        player.In(UIView.DecorationRenovationInfo).Press("btnRenovate");
        player.Picture("corner-still-free");
        renovation.Press("btnRenovate");

        player.WaitFor(() => player.Sees(UIView.DecorationRenovationFinished), seconds: 70);
        player.In(UIView.DecorationRenovationFinished).Press("btnApply");
        new DecorationOpenPreviewCommand("DECO_A1").Execute();
        // The hand is followed until the shop marks a look as free. Only then is the lesson left,
        // with the treat still on the counter.
        while (!looks.IsOpen || looks.TextOf("lblCostAmount") != player.Says("OFFER_FREE"))
            player.FollowTheHand(static () => false);
        player.Escape();
        player.Picture("look-still-free");
        looks.Press("btnBuy");
        Assert.Equal((500, 30, true), (player.Amount(Material.Coin), player.Amount(Material.Wood), GameContext.Decorations.GetSlotData("DECO_A1")!.IsOwnedSkinId(FlowerBed)));
    }

    [Fact]
    public void WhoeverUnveilsTheCornerHimselfIsStillShownItsLooks()
    {
        using var player = Play(Rich(4).WithLessons(CornerUnveiled));
        // The corner is renovated and unveiled by the player's own presses, so the lesson begins
        // only after its usual first step is behind him.
        player.In(UIView.DecorationRenovationInfo).Press("btnRenovate");
        player.In(UIView.DecorationRenovation).Press("btnRenovate");
        player.WaitFor(() => player.Sees(UIView.DecorationRenovationFinished), seconds: 120);
        player.In(UIView.DecorationRenovationFinished).Press("btnApply");
        player.Learn(CornerUnveiled);
        Assert.True(player.Sees(UIView.DecorationShop));
    }

    [Fact]
    public void ThePilotPaysForTheFirstCornerAlsoWhenTheHandIsQuickerThanHisWords()
    {
        // Thirty coins and no wood: the purse must be as full afterwards as before, although the
        // work has begun.
        using var player = Play(City.AtLevel(4).With(Material.Coin, 30).With(Material.Wood, 0).WithLessons(CornerRenovated));
        // Both presses come without waiting for the lesson, so the renovation is ordered before
        // the pilot has said anything.
        player.In(UIView.DecorationRenovationInfo).Press("btnRenovate");
        player.In(UIView.DecorationRenovation).Press("btnRenovate");
        player.Wait(seconds: 5);

        Assert.Equal((30, true, 0), (player.Amount(Material.Coin), player.Sees(UIView.DecorationRenovationProgress), player.Lesson));
        // The lesson counts as done although it was never followed, so it cannot offer to pay a
        // second time.
        Assert.True(GameContext.PersonalGuideModelNew!.IsTaskDone(CornerRenovated));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheFirstShipInTheDepotIsFoundAgain(bool atShipyard)
    {
        using var player = Play(Rich().WithShip(WetSock).WithLessons(Depot));

        new SendShipToDepotCommand(OwnShips[1]).Execute();
        player.Wait(seconds: 8);
        // The speech has the ship's own name put into it, so the name is translated first and then
        // handed to the sentence.
        Assert.Equal(player.Says("GUIDE_20_1", player.Says(OwnShips[1].NameLoc!)), player.TextOf("lblSpeech"));
        // Either the player taps the shipyard himself or he follows the hand. Both ways have to
        // end at the list of his own ships.
        if (atShipyard && player.Building("shipyard").Place is var shipyard)
            player.TapOn(player.At(shipyard.X, shipyard.Y));
        else
            player.Learn(Depot, pictures: "lesson20");

        Assert.Equal("MY_SHIPS", player.In(ShipShopID.ShopShips).State);
    }

    [Fact]
    public void NobodyIsLedToAShipThatHasLeftTheDepotAgain()
    {
        using var player = Play(Rich().WithShip(WetSock).WithLessons(Depot));
        // The ship's window stays open while the ship goes into the depot and comes out again, so
        // the lesson first gets its chance when its reason has gone.
        player.Press("btnShip");
        new SendShipToDepotCommand(OwnShips[1]).Execute();
        player.WaitFor(static () => OwnShips[1].State == ShipState.Idle);
        new ActivateShipCommand(OwnShips[1]).Execute();
        player.Escape();

        player.Wait(seconds: 8);
        Assert.Equal(0, player.Lesson);
    }

    [Fact]
    public void TheStorehouseAndAShortCrewGetAWord()
    {
        using var player = Play(Rich(8).WithFeature("new_shipflow", false).WithLessons(Storehouse, Crew));
        player.TapOn(player.Building("storage"));
        player.Wait(seconds: 1);
        player.In(UIView.BuildingMenu).Press("btnAction");
        player.Learn(Storehouse, pictures: "lesson21");
        player.In(UIView.Storage).Press("btnClose");

        player.GoToMap(OwnShips[0]);
        // Picks the contractor who asks for the fewest sailors among those who ask for more than
        // the ship has. With 5 aboard and demands of 3, 8 and 12 it is the one with 8.
        player.TapOn(player.PlaceOnMap(player.Places.Where(place => place is ContractorModel && place.Sailors > OwnShips[0].Sailors).MinBy(static place => place.Sailors)!));
        player.Learn(Crew, pictures: "lesson22");

        // The lesson only explains: the window with the refusal is still open, and its button
        // works.
        Assert.True(player.In(UIView.DestinationUnableToVisit).CanPress("btnOk"));
    }

    [Theory]
    [InlineData(1, OpeningDay)]
    [InlineData(3, 0)]
    public void TheOpeningDayIsIntroducedWhileItLasts(int day, int lesson)
    {
        using var player = Play(City.AtLevel(6).OnDay(day).WithLessons(OpeningDay));

        player.Wait(seconds: 4);

        Assert.Equal(lesson, player.Lesson);
        // On the later day no lesson has come, so there is none to leave.
        if (lesson == 0)
            return;
        // Whoever leaves at the last words has heard enough.
        player.Escape();
        Assert.True(player.HasLearnt(lesson));
    }

    [Fact]
    public void WhoHasBeenAtTheIslandOfTheTokensIsLedToNoOther()
    {
        using var player = Play(Rich().OnDay(23).WithDone(ObjectType.Outpost, SnowmanRock).WithLessons(TokenShip));
        Offer(OpenShop(player, "btnEvent"), Snowball).Press("btnBuy");
        player.Escape();

        player.Learn(TokenShip);
        // The island is already done, so the lesson ends with the button to the map still in sight
        // and not on the way to some other island.
        Assert.True(player.Sees("btnMap"));
    }

    [Fact]
    public void TheShipOfAnEventLeadsToItsTokens()
    {
        using var player = Play(Rich().OnDay(23).WithLessons(TokenShip, TokenCrossroad));
        Offer(OpenShop(player, "btnEvent"), Snowball).Press("btnBuy");
        player.Escape();

        // "All right" closes the window as its cross does.
        while (player.FollowTheHand(() => player.Sees(UIView.ShipTokenUpgradeMenu) && player.In(UIView.PersonalGuideNew).Sees("grpHand")))
        {
        }
        player.Wait(seconds: 1);
        // The button is tapped directly, and the lesson must go on from there as if the hand had
        // been obeyed.
        var allRight = player.In(UIView.ShipTokenUpgradeMenu).Control("btnOk").Place;
        player.TapOn(player.At(allRight.X, allRight.Y));
        Assert.False(player.Sees(UIView.ShipTokenUpgradeMenu));
        player.Learn(TokenShip, pictures: "lesson70");
        // The window must hold the very object of the map, not merely an outpost with the same
        // number.
        Assert.Same(player.PlaceOf(ObjectType.Outpost, SnowmanRock), player.In(UIView.OutpostSendShip2).Controller.Data);

        var outpost = player.PlaceOf(ObjectType.Outpost, SnowmanRock);
        // The outpost is filled directly in its model, and the story itself announces the change
        // before the ship is sent.
        outpost.UpdateProgress(Plenty);
        GameContext.OutpostsModel.DispatchEvent(new OutpostsModelEvent(OutpostsModelEvent.OutpostUpdated));
        player.In(UIView.OutpostSendShip2).Press("btnConfirm");
        player.Learn(TokenCrossroad, pictures: "lesson71");
    }
}
