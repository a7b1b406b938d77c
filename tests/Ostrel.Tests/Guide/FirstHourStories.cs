/*
 * Plays the guide's lessons from the first to the thirteenth and checks that a player who strays,
 * hurries, quits or loses the line still reaches the expected state. A story starts a GamePlayer
 * on a prepared City, moves it with Learn to a numbered lesson or with FollowTheHand one action at
 * a time, and puts its own deviation in between. Many stories end in AssertTheFirstHourIsOver,
 * which holds the totals in one place for the older and the newer flow. State is read both from
 * the player and from the static GameContext.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class FirstHourStories : Story
{
    private const int LastLesson = 13;

    /// <summary>
    /// Pairs every mishap with both flows, so two mishaps would give four cases. Only the name
    /// travels as test data, and the story gets the object back through Mishap.Find.
    /// </summary>
    public static TheoryData<string, bool> Mishaps => [.. Mishap.All.SelectMany(static mishap => new[] { (mishap.Name, true), (mishap.Name, false) })];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverFollowsTheHandGetsThroughTheFirstHour(bool newerWindows)
    {
        using var player = Play(NewCity(newerWindows));

        // The last lesson is played in a call of its own because its pictures carry another
        // prefix, "hour-z" beside "hour". The older windows have prefixes of their own too, so the
        // two cases do not share picture names.
        player.Learn(12, pictures: newerWindows ? "hour" : "older");
        player.Learn(LastLesson, pictures: newerWindows ? "hour-z" : "older-z");

        AssertTheFirstHourIsOver(player);
    }

    /// <summary>
    /// Each case plays the hour twice, once undisturbed and once with the mishap, and compares the
    /// two results. No totals are written here, so a change of rewards does not touch this story.
    /// </summary>
    [Theory]
    [MemberData(nameof(Mishaps))]
    public void WhateverGoesWrongBeforeEachClickTheCityIsTheSameInTheEnd(string mishap, bool newerFlow) =>
        Assert.Equal(new FirstHour(newerFlow).Play(), new FirstHour(newerFlow, Mishap.Find(mishap)).Play());

    [Fact]
    public void StrayClicksKeysAndASmallerWindowLeadNobodyAstray()
    {
        using var player = Play(City.New);

        // FollowTheHand does one action and returns false once its condition holds, so the body
        // disturbs the game after each action until lesson 12 is learnt.
        for (var action = 0; player.FollowTheHand(() => player.HasLearnt(LastLesson - 1)); action++)
        {
            // While a lesson runs, the UI has to be hit at this point, so that a stray click does
            // not go through to the city. Between lessons, when Lesson is 0, the point may be
            // free.
            Assert.True(player.Lesson == 0 || GameContext.UI.HitTest(300, 200));
            // A click on the fish, where a drag is wanted.
            if (player.Sees(UIView.BuildingMenu) && player.In(UIView.PersonalGuideNew).CanPress("btnAction"))
                player.In(UIView.PersonalGuideNew).Press("btnAction");
            // It closes a window with a price, and the pilot leads there again.
            if (action % 3 == 0)
                player.Escape();
            // None of these inputs is checked by itself. If one of them led the game away from
            // what the hand asks for, the next FollowTheHand or the totals at the end would show
            // it.
            player.PressKey(GKeyCode.Right);
            player.PressKey(GKeyCode.Left);
            player.Wheel(player.At(700, 8), notches: -3);
            player.Drag(player.At(700, 8), right: -400, down: 0);
            // The size changes on every pass, 1024 x 768 for action 0 and 1280 x 600 for action 1,
            // so a place worked out before the change no longer serves for the next action.
            player.Resize(action % 2 == 0 ? 1024 : 1280, action % 2 == 0 ? 768 : 600);
        }
        player.Learn(LastLesson);

        AssertTheFirstHourIsOver(player);
    }

    [Fact]
    public void WhoeverDoesAtOnceWhatThePilotSaysNeedNotHearHimOut()
    {
        const double Glimpse = 0.6;
        using var player = Play(City.New);
        // The count of interruptions belongs to the proof: the assertion after the loop needs it
        // to show that the pilot really was cut short.
        var (guide, interruptions) = (player.In(UIView.PersonalGuideNew), 0);

        // AwaitTheHand only waits until something is asked for. The action is left to the body,
        // which must do one on each pass or the lesson stands still.
        while (player.AwaitTheHand(() => player.HasLearnt(LastLesson)))
        {
            player.Wait(Glimpse);
            if (player.Lesson != 0 && guide.CanPress("btnAction"))
            {
                // It is an interruption only if btnNext is still there, which means that the pilot
                // has more to say while the action can already be pressed.
                interruptions += guide.Sees("btnNext") ? 1 : 0;
                guide.Press("btnAction");
            }
            else if (player.Lesson != 0)
            {
                // Anywhere else.
                player.TapOn(player.At(640, 8));
            }
            else
            {
                // Between lessons there is no speech to cut short, so one ordinary action is done.
                // The condition is constantly false because the outer loop decides when to stop.
                player.FollowTheHand(static () => false);
            }
        }

        // Without this check the story could pass although the action was never available early.
        // Ten interruptions are too few, eleven are enough.
        Assert.True(interruptions > 10, $"He could interrupt him {interruptions} times.");
        AssertTheFirstHourIsOver(player);
    }

    [Fact]
    public void WhoeverReactsInHalfASecondIsHeardAtEveryClick()
    {
        const double Reaction = 0.5;
        using var player = Play(City.New);
        var guide = player.In(UIView.PersonalGuideNew);

        while (player.AwaitTheHand(() => player.HasLearnt(LastLesson)))
        {
            player.Wait(Reaction);
            // Four values stand for what the player perceives. They are taken before and after the
            // click and compared by value, so a click that merely ends the typing counts as heard:
            // (2, false, true, true) becomes (2, false, true, false). A click that changes none of
            // the four fails the story at once.
            var asked = WhatHeSees();
            // The hand goes before the Next button, so if both are visible the player does what
            // the hand asks for.
            if (player.Lesson != 0 && (guide.Sees("grpHand") || guide.Sees("btnNext")))
                player.TapAtOnce(guide.Control(guide.Sees("grpHand") ? "btnAction" : "btnNext"));
            else
                player.FollowTheHand(static () => false);
            Assert.NotEqual(asked, WhatHeSees());
        }

        AssertTheFirstHourIsOver(player);

        (int, bool, bool, bool) WhatHeSees() =>
            (player.Lesson, guide.Sees("grpHand"), guide.Sees("btnNext"), guide.IsOpen && ((PersonalGuideNew)guide.Controller).IsTextAnimating);
    }

    [Fact]
    public void AClickOnTheBubbleDoesWhatTheHandAsksForBelowIt()
    {
        const int TavernRenovation = 80;
        using var player = Play(City.AtLevel(8).WithoutBuilding(6).With(Material.Coin, 5000).With(Material.Wood, 300).WithLessons(TavernRenovation));
        var guide = player.In(UIView.PersonalGuideNew);
        // The tap below goes to a place on the screen and not to a control, so the guide must
        // first have something to ask for and then get time to settle.
        player.WaitFor(() => guide.Sees("grpHand") || guide.Sees("btnNext"));
        player.Wait(seconds: 2);
        player.Picture("tavern-hammer");

        // The place is read from the bubble's own button, but the tap goes through the screen and
        // meets whatever lies on top there. Pressing the control directly would prove nothing
        // about the overlay.
        var hammer = player.In(UIView.BuildingRenovationInfo, player.BuildingModel("tavern")).Control("btnRenovate").Place;
        player.TapOn(player.At(hammer.X, hammer.Y));

        Assert.True(player.Sees(UIView.BuildingRenovation));
    }

    /// <summary>
    /// The second value names the flow in which the city begins. From the newer one the switch
    /// comes after lesson 3 or 7, from the older one after lesson 4 or 7.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(7, true)]
    [InlineData(4, false)]
    [InlineData(7, false)]
    public void TheOtherFlowGoesOnWhereTheFirstLeftOff(int switchAfter, bool fromNewer)
    {
        using var player = SwitchFlow(switchAfter, fromNewer);

        player.Learn(LastLesson);

        AssertTheFirstHourIsOver(player);
    }

    [Fact]
    public void ALessonThatLosesItsWindowBeginsAgainUntilItsResultIsThere()
    {
        // The story provokes this message itself by taking the window away, so it is announced
        // beforehand as expected.
        using var player = Play(City.New.Tolerating("SEND_FIRST_SHIP_NSF ends at its step 4"));
        while (!player.Sees(UIView.ContractorSendShip2))
            player.FollowTheHand(static () => false);

        // The window vanishes without any click of the player, so the lesson gets no sign that its
        // step was done. Learn can only succeed if the lesson is offered again.
        GameContext.UI.HideAll(UIView.ContractorSendShip2);
        player.Learn(LastLesson);

        AssertTheFirstHourIsOver(player);
    }

    [Fact]
    public void WhoeverDoesByHimselfWhatALessonFailedToTeachHasTheNextOneInTheHarbour()
    {
        const int SecondShip = 6;
        using var player = Play(City.New.Tolerating("BUY_FIRST_SHIP ends at its step"));
        player.Learn(SecondShip - 1);
        var shop = player.In(ShipShopID.ShopShips);
        // Twice the hand leads to the shop and the shop is taken away. The 12 seconds give the
        // lesson time to end without its result before the next attempt, or before the player goes
        // on alone.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            while (!shop.IsOpen)
                player.FollowTheHand(static () => false);
            GameContext.UI.HideAll(ShipShopID.ShopShips);
            player.Wait(seconds: 12);
        }
        // From here he acts without the hand: he opens the shop by the ordinary button and buys
        // the ship in row 1.
        player.Press("btnShip");
        shop.Row("lstShopShips", 1).Press("btnBuy");
        player.Wait(seconds: 5);
        // His own purchase has to count as the lesson learnt. The shop is still open and no lesson
        // is running, so the next one has not begun on top of the window.
        Assert.Equal((0, true, true), (player.Lesson, player.HasLearnt(SecondShip), shop.IsOpen));

        shop.Press("btnClose");
        player.Learn(LastLesson);
        AssertTheFirstHourIsOver(player);
    }

    [Fact]
    public void WhatALessonCostsIsNeverMissing()
    {
        const int Shipyard = 5;
        // Only the shipyard lesson is open in this city, so its costs cannot be covered by what
        // earlier lessons would have paid out.
        using var player = Play(City.New.WithLessons(Shipyard));

        player.WaitFor(() => player.Sees(UIView.TextHint));
        player.Wait(seconds: 0.5);
        player.Picture("gift");
        // The hint must name exactly what was given, 50 coins and 10 wood.
        Assert.Equal(player.Says("GUIDE_GIFT", "Coins +50, Wood +10"), player.In(UIView.TextHint).TextOf("lblText"));
        player.Learn(Shipyard);
        player.Wait(seconds: 2);

        // The building reaches level 1 and no coin is left over: the gift covers the price and
        // does not enrich the player.
        Assert.Equal((1, 0), (player.BuildingModel("shipyard").Level, player.Amount(Material.Coin)));
        // A finished lesson has to hand back the buttons and the camera that it may have locked.
        Assert.True(player.CanPress("btnSettings"));
        Assert.False(GameContext.CityScreen!.CameraLock);
    }

    [Fact]
    public void AClickOnTheFishStartsTheSawmillTooWhileThePilotShowsTheDrag()
    {
        const int FirstWood = 11;
        using var player = Play(City.New.WithBuilding(3, 1).WithLessons(FirstWood));
        var (overlay, sawmill) = (player.In(UIView.PersonalGuideNew), player.BuildingModel(3));
        while (player.AwaitTheHand(() => sawmill.HasProduction))
        {
            // Where Next or the hand is visible, the lesson is followed as usual. In the remaining
            // case the pilot shows the drag, and a plain press on the action button has to start
            // the production instead.
            if (overlay.Sees("btnNext") || overlay.Sees("grpHand"))
                player.FollowTheHand(() => sawmill.HasProduction);
            else
                overlay.Press("btnAction");
        }
        player.Learn(FirstWood);
    }

    [Fact]
    public void AShipThatComesHomeBeforeThePlayerGoesMayBeUnloadedWhereHeIs()
    {
        const int FirstWood = 4;
        using var player = Play(City.New);
        player.Learn(FirstWood - 1);
        var window = player.In(UIView.UpgradeableSendShip2);
        // Both conditions are needed: the window must be open, and the first ship must already
        // have cargo. With the window alone the ship might not have been sent yet.
        while (!player.Sees(UIView.UpgradeableSendShip2) || ShipsInService[0].Cargo is null)
            player.FollowTheHand(static () => false);
        // The amount of wood is noted before the unloading, because the check below is about the
        // difference and not about a fixed total.
        var (ship, wood) = (ShipsInService[0], player.Amount(Material.Wood));
        // The player does nothing until the ship is back, and so the guide's step and the state of
        // the ship drift apart, which is the case under test.
        player.WaitFor(() => ship.State == ShipState.AtDocks);
        player.Wait(seconds: 1);
        player.Picture("unload-here");

        // The row is found by the ship and not by its position, so the order of the list does not
        // matter.
        var unload = window.Row<ShipModel>("lstShips", item => item == ship).Control("btnAction").Place;
        player.TapOn(player.At(unload.X, unload.Y));
        player.Wait(seconds: 0.6);
        player.Picture("unloaded-here");

        // The whole capacity must arrive, and once only: a second unloading by the lesson would
        // show in the totals at the end.
        Assert.Equal(wood + ship.Capacity, player.Amount(Material.Wood));
        player.Learn(FirstWood);
        Assert.True(GameContext.CityScreen!.IsRendered);
        player.Learn(LastLesson);
        AssertTheFirstHourIsOver(player);
    }

    [Fact]
    public void ALookAtAShipIsFreeAndTheMapLeadsToTheSeaAsTheShipDoes()
    {
        const int SecondShip = 6;
        using var player = Play(City.New);
        player.Learn(SecondShip - 1);
        var guide = player.In(UIView.PersonalGuideNew);
        // The pilot has not said a word yet.
        player.WaitFor(() => player.Lesson == SecondShip && guide.Sees("grpHand"));
        player.Wait(seconds: 1);
        // This click misses the target on purpose. It must not do the action but bring up the
        // first words of the lesson, with Next beside them.
        player.TapOn(player.At(640, 8));
        player.WaitFor(() => guide.Sees("btnNext"));
        player.Picture("second-ship-reminder");
        Assert.Equal(player.Says("GUIDE_06_0"), guide.TextOf("lblSpeech"));
        // The detail window comes first because it is reached from the shop. After it is closed
        // the second pass deals with the shop itself.
        foreach (var window in (UIView[])[UIView.ShopShipDetail2, ShipShopID.ShopShips])
        {
            // On the second pass this also proves that the hand finds its way back if the shop is
            // not on the screen any more.
            while (!player.Sees(window))
                player.FollowTheHand(static () => false);
            player.WaitFor(() => guide.Sees("grpHand"));
            player.Wait(seconds: 1);
            // A button beside the one that he points at does not do that one's work.
            if (window == ShipShopID.ShopShips)
            {
                var tab = player.In(window).Control("btnMyShips").Place;
                player.TapOn(player.At(tab.X, tab.Y));
                player.Wait(seconds: 1);
                player.Picture("wrong-tab");
                Assert.False(player.Sees(UIView.ShopShipDetail2));
            }
            // The hand asks for something else here, yet the window's own close button has to
            // work, since looking at a ship commits the player to nothing.
            var close = player.In(window).Control("btnClose").Place;
            player.TapOn(player.At(close.X, close.Y));
            Assert.False(player.Sees(window));
        }
        player.Learn(SecondShip);
        // Exactly two ships, although the shop and the details were opened more than once: only
        // the lesson's own purchase counted.
        Assert.Equal(2, GameContext.VesselsModel.Ships.Count);

        // One action leads into the next lesson. The story then takes the map button in the HUD
        // instead of what the hand points at, and the lesson has to accept the map as reached.
        player.FollowTheHand(static () => false);
        player.WaitFor(() => guide.Sees("grpHand"));
        player.Wait(seconds: 1);
        var map = player.In(UIView.MainHud).Control("btnMap").Place;
        player.TapOn(player.At(map.X, map.Y));
        player.WaitFor(static () => GameContext.MapScreen!.IsRendered);
        player.Learn(LastLesson);

        AssertTheFirstHourIsOver(player);
    }

    [Fact]
    public void ALostLineIsMendedInTheMiddleOfALesson()
    {
        // Both messages are consequences of the cut line and are therefore expected in this story.
        using var player = Play(City.New.Tolerating("Task collection failed").Tolerating(GamePlayer.Nowhere));
        player.Learn(2);
        player.CutTheLine();
        // One action is done without a line, and ten minutes pass before it is mended, so the game
        // has unsent work when the connection returns.
        player.FollowTheHand(static () => false);
        player.Wait(minutes: 10);
        player.MendTheLine();

        // The game goes on only after the player has confirmed the window, hence the wait for it
        // to disappear before the next lesson is played.
        player.In(UIView.ConnectionInfo).Press("btnOk");
        player.WaitFor(() => !player.Sees(UIView.ConnectionInfo));
        player.Learn(LastLesson);

        AssertTheFirstHourIsOver(player);
    }

    [Fact]
    public void WhoeverWaitsForALevelLearnsThatTheLineIsCutAndGetsItWithTheLine()
    {
        using var player = Play(City.New.Tolerating("Task collection failed").Tolerating(GamePlayer.Nowhere));
        player.Learn(4);
        while (!player.BuildingModel("shipyard").IsRenovating)
            player.FollowTheHand(static () => false);
        // The repairs must be over before the line is cut. The shipyard is still a ruin then, and
        // the player's own action is what turns it into a building.
        player.WaitFor(() => !player.BuildingModel("shipyard").IsUpgrading);

        player.CutTheLine();
        while (player.BuildingModel("shipyard").IsRuin)
            player.FollowTheHand(static () => false);
        // The new level needs the server, so instead of waiting in silence the player is told
        // about the connection within ten seconds.
        player.WaitFor(() => player.Sees(UIView.ConnectionInfo), seconds: 10);
        player.MendTheLine();
        player.In(UIView.ConnectionInfo).Press("btnOk");
        // The level must arrive by itself once the line is back, and the connection window must
        // not stay in front of it.
        player.WaitFor(() => player.Sees(UIView.LevelUp) && !player.Sees(UIView.ConnectionInfo), seconds: 5);
    }

    [Fact]
    public void AClickFirstEndsTheTypingAndTheEndIsReportedBeforeTheLastEntry()
    {
        using var player = Play(City.New);
        player.Learn(LastLesson - 1);
        var guide = player.In(UIView.PersonalGuideNew);
        player.WaitFor(() => player.Lesson == LastLesson && guide.CanPress("btnSpeech"));

        // Two clicks in a row have to end with the second entry written out in full.
        player.TapOn(guide.Control("btnSpeech"), times: 2);
        Assert.Equal(player.Says("GUIDE_13_1"), guide.TextOf("lblSpeech"));
        guide.Press("btnSpeech");
        // After the last words before the action Next gives way to the hand, so the two are never
        // offered together at this point.
        Assert.Equal((false, true), (guide.Sees("btnNext"), guide.Sees("grpHand")));
        guide.Press("btnAction");
        player.Wait(seconds: 3);
        player.WaitForServer();
        ((PersonalGuideNew)guide.Controller).BtnNext.Interaction.FakeTriggered();

        // The order matters here: the report with trigger 3 carries the finished flag and must
        // stand before the one with trigger 4, which does not. A lesson reported as finished only
        // with its last entry would be lost if the player left before it.
        var sent = GameContext.CommunicationStack.QueuedTasks.OfType<FinishPersonalGuideTask>();
        Assert.Equal([(13, 3, 1), (13, 4, 0)], sent.Select(static report => (report.TaskId, report.TriggerId, report.IsTaskFinished)));
    }

    [Fact]
    public void AClickAnywhereGoesOnWithTheSpeech()
    {
        using var player = Play(City.New);
        var guide = player.In(UIView.PersonalGuideNew);
        player.WaitFor(() => guide.CanPress("btnNext"));
        player.Wait(seconds: 0.6);

        player.TapOn(player.At(900, 100), times: 2);
        Assert.Equal(player.Says("GUIDE_01_1"), guide.TextOf("lblSpeech"));
        player.TapOn(player.At(900, 100), times: 2);
        // The arguments look reversed but are meant so: what is on the screen is the expected
        // beginning, and the full words are the text searched. While the typing goes on, any
        // number of letters passes as long as they are the first ones.
        Assert.StartsWith(guide.TextOf("lblSpeech")!, player.Says("GUIDE_01_2"), StringComparison.Ordinal);
        // After this short pause one more click completes the same entry instead of skipping it.
        player.Wait(seconds: 0.3);
        player.TapOn(player.At(900, 100));
        Assert.Equal(player.Says("GUIDE_01_2"), guide.TextOf("lblSpeech"));

        // Whoever clicks on and on is not told the same again.
        player.Learn(1);
        player.WaitFor(() => player.Lesson == 2 && guide.CanPress("btnNext"));
        while (!guide.Sees("grpHand"))
        {
            player.Wait(seconds: 1);
            player.TapOn(player.At(900, 100));
        }
        player.Wait(seconds: 1);
        player.TapOn(player.At(900, 100));
        // With nothing left to say, a further click gives a short hint. Next must not come back,
        // or the whole speech would begin again.
        Assert.Equal((false, player.Says("GUIDE_FIRST")), (guide.Sees("btnNext"), player.In(UIView.TextHint).TextOf("lblText")));
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    public void TheFirstShipSailsInAboveThePilotsWords(int width, int height)
    {
        using var player = Play(City.New.OnScreen(width, height));
        var guide = player.In(UIView.PersonalGuideNew);
        // The comparison is with the complete words, so the loop ends only when the entry has been
        // typed to its end, one click a second.
        while (guide.TextOf("lblSpeech") != player.Says("GUIDE_01_4"))
        {
            player.Wait(seconds: 1);
            player.TapOn(player.At(width / 2, 100));
        }

        // Four samples a second apart follow the ship on her way in, since a single one could miss
        // the moment at which she is covered.
        for (var second = 0; second < 4; second++)
        {
            player.Picture($"first-ship-{width}-{second}");
            // The upper edge of the speech button is brought from its local coordinates to global
            // ones and multiplied by the device scale, so that it can be compared with the ship's
            // place on the screen.
            Assert.InRange(player.Ship().Place.Y, 0, guide.Control("btnSpeech").As<Button>().LocalToGlobal(default).Y * GameContext.UIFramework.DeviceScale);
            player.Wait(seconds: 1);
        }
    }

    [Fact]
    public void TheButtonBesideTheHandBuysTheSecondShipToo()
    {
        using var player = Play(City.New);
        player.Learn(5);
        var shop = player.In(ShipShopID.ShopShips);
        while (!shop.IsOpen)
            player.FollowTheHand(static () => false);
        player.WaitFor(() => player.In(UIView.PersonalGuideNew).Sees("grpHand"));
        player.Wait(seconds: 1);

        var buy = shop.Row("lstShopShips", 1).Control("btnBuy").Place;
        player.TapOn(player.At(buy.X, buy.Y));
        // The purchase must work from the row's button, and the lesson must then count as learnt
        // without a second one.
        player.WaitFor(static () => GameContext.VesselsModel.Ships.Count == 2, seconds: 5);
        player.Learn(6);
    }

    [Fact]
    public void ThePilotDoesNotAskAgainForWhatIsDone()
    {
        using var player = Play(City.New);
        player.Learn(2);
        var guide = player.In(UIView.PersonalGuideNew);
        while (!player.Sees(UIView.ShipContextMenu))
            player.FollowTheHand(static () => false);
        // The menu is open, so the step that led to it is done. A click elsewhere must bring the
        // hint and not the words that asked for the ship.
        player.WaitFor(() => guide.Sees("grpHand"));
        player.Wait(seconds: 1);

        player.TapOn(player.At(900, 100));
        player.Picture("first-this");
        Assert.Equal((false, player.Says("GUIDE_FIRST")), (guide.Sees("btnNext"), player.In(UIView.TextHint).TextOf("lblText")));
    }

    [Theory]
    [InlineData("shipyard", "GUIDE_05_5")]
    [InlineData("fishing pier", "GUIDE_09_8")]
    [InlineData("sawmill", "GUIDE_10_6")]
    public void WhoQuitsDuringTheRepairsIsNotAskedForThemAgain(string building, string words)
    {
        using var player = Play(City.New);
        // The body is empty because the condition does the work: the loop stops as soon as the
        // repairs are running.
        while (player.FollowTheHand(() => player.BuildingModel(building).IsRenovating))
        {
        }
        player.QuitAndStartAgain();

        player.AwaitTheHand(static () => false);
        player.Wait(seconds: 0.5);
        // The typing has only just begun, so five letters are compared with the start of the
        // expected words. Fewer than five on the screen would make the range throw.
        Assert.StartsWith(player.In(UIView.PersonalGuideNew).TextOf("lblSpeech")![..5], player.Says(words), StringComparison.Ordinal);
        player.Learn(player.Lesson);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatComesToTheSameIsAsGoodAsWhatTheHandPointsAt(bool newerWindows)
    {
        using var player = Play(NewCity(newerWindows));
        var guide = player.In(UIView.PersonalGuideNew);
        // The two flows use different windows for the same step, and the rest of the story must
        // work with either.
        var farmer = player.In(newerWindows ? UIView.ContractorSendShip2 : UIView.ContractorSendShip);
        player.Learn(3);

        // The cross of a window that he is to leave.
        FollowUntil(static () => GameContext.ContractorsModel.GetContractor(652) is { Done: true });
        Tap("cross", farmer.Control("btnClose"));
        Assert.False(farmer.IsOpen);

        // The harbour on the sea, in the place of the button that leads there.
        FollowUntil(() => PointedAt() == player.In(UIView.MainHud).Control("btnHome").As<Button>());
        Tap("harbour", player.PlaceOnMap(GameContext.MapModel.GetLocation(1, ObjectType.Hometown)!));
        Assert.True(GameContext.CityScreen!.IsRendered);

        // A ship's bubble, in the place of the ship, and the ship in the place of her crate.
        var ship = ShipsInService[0];
        FollowUntil(() => PointedAt() == ship);
        Tap("bubble", player.In(UIView.ShipCargoInfo, ship.Cargo!).Control("btnUnload"));
        // One tap on the bubble has to unload the ship and leave her menu open.
        Assert.Equal((null, true), (ship.Cargo, player.Sees(UIView.ShipContextMenu)));
        FollowUntil(() => PointedAt() is ShipCargoModel);
        Tap("hull", player.Ship());
        Assert.Null(ship.Cargo);

        // Either of two ships.
        player.Learn(6);
        FollowUntil(() => PointedAt() is ShipModel);
        // First throws if there is no second ship, which is why lesson 6 has to be learnt before.
        var other = ShipsInService.First(ship => ship != PointedAt());
        Tap("ship", player.Ship(other.ObjectId));
        Assert.Same(other, player.In(UIView.ShipContextMenu).Controller.Data);

        // A boat, in the place of her catch.
        FollowUntil(() => PointedAt() is BoatCargoModel);
        Tap("boat", player.Boat());
        Assert.Empty(GameContext.VesselsModel.GetBoatCargo());

        player.Learn(LastLesson);
        AssertTheFirstHourIsOver(player);

        // Gives null while the guide is closed, so a condition that waits for a certain object
        // stays false and FollowUntil goes on.
        object? PointedAt() => guide.IsOpen ? ((PersonalGuideNew)guide.Controller).PointedAt : null;

        void FollowUntil(Func<bool> isThere)
        {
            while (player.FollowTheHand(isThere))
            {
            }
        }

        // Taps a substitute for the target. It waits until the guide asks for something and a
        // second more, then gives the game another second to react before the caller checks the
        // result.
        void Tap(string picture, Spot spot)
        {
            player.WaitFor(() => guide.Sees("grpHand") || guide.Sees("btnNext"));
            player.Wait(seconds: 1);
            player.Picture($"as-good-{picture}");
            player.TapOn(player.At(spot.Place.X, spot.Place.Y));
            player.Wait(seconds: 1);
        }
    }

    [Fact]
    public void WhoQuitsOverHisFirstRewardIsNotSentToTheHarbourInWhichHeStands()
    {
        using var player = Play(City.New);
        player.Learn(3);
        var guide = player.In(UIView.PersonalGuideNew);
        // The list pattern needs at least one contractor and looks only at the first, so an empty
        // list keeps the loop going.
        while (GameContext.ContractorsModel.GetContractors() is not [{ Done: true }, ..])
            player.FollowTheHand(static () => false);
        player.QuitAndStartAgain();

        player.AwaitTheHand(static () => false);
        player.Picture("after-first-reward");
        // The words of entry 8 show that the lesson resumes past the way to the harbour.
        Assert.StartsWith(guide.TextOf("lblSpeech")![..5], player.Says("GUIDE_04_8"), StringComparison.Ordinal);
        player.Learn(4);
    }

    /// <summary>
    /// Learns some lessons in one flow, switches to the other and restarts. The switch must have
    /// reached the server before the restart, or the game would come back in the old flow. DefId is
    /// the proof: 1 after leaving the newer flow, 2 after leaving the older. The caller owns the
    /// returned player and disposes of it.
    /// </summary>
    private static GamePlayer SwitchFlow(int after, bool fromNewer)
    {
        var player = Play(City.New.Edit(city => city["owned"]!["new_shipflow"] = fromNewer));
        player.Learn(after);
        GameContext.CommunicationStack.AddTask(new SwitchShipFlowTask { Enabled = fromNewer ? 0 : 1 });
        player.WaitForServer();
        player.QuitAndStartAgain();
        Assert.Equal(fromNewer ? 1 : 2, GameContext.PersonalGuideModelNew!.DefId);
        return player;
    }

    /// <summary>
    /// The older windows need all three features off together; the newer ones are what City.New
    /// gives by itself.
    /// </summary>
    private static City NewCity(bool newerWindows) => newerWindows
        ? City.New
        : City.New.WithFeature("new_shipflow", false).WithFeature("new_ship_shop", false).WithFeature("new_quests", false);

    /// <summary>
    /// The amounts are exact, so a reward paid twice or a price not charged fails here as surely as
    /// a lesson left out. A story that adds income of its own cannot use it unchanged.
    /// </summary>
    private static void AssertTheFirstHourIsOver(GamePlayer player)
    {
        Assert.Equal(3, player.Level);
        Assert.Equal(2, GameContext.VesselsModel.Ships.Count);
        Assert.True(GameContext.OutpostsModel.GetOutpost(1333)!.Done);
        Assert.True(player.BuildingModel("sawmill").HasProduction);
        Assert.Equal((250, 25, 50, 15), (player.Amount(Material.Coin), player.Amount(Material.Gem), player.Amount(Material.Wood), player.Amount(Material.Fish)));
        Assert.True(player.In(UIView.MainHud).Sees("btnSettings"));
    }
}
