/*
 * Explores the sea map: outposts that open new places, wrecks and treasures that hold a chest, and
 * places a ship cannot reach yet. The stories change progress, sailors, level or captain in the
 * models and watch how an open window responds, in many cases in both its older and newer version.
 * Treasure and Wreck prepare a chest to fetch, and Send, Open and WaitForDeliveries then carry the
 * voyage. Since stock and ships are read from the static GameContext, a player must have been
 * started before any of them is used.
 */
namespace Ostrel.Tests;

public sealed class ExploringStories : TradingStory
{
    private const int AtticHatch = 1335, CellarDoor = 1337, TheX = 1, SaucerIsland = 665, TeapotIsle = 660;

    [Fact]
    public void OneOfThePlacesThatAnOutpostOpensIsShownOnce()
    {
        const int watchtower = 1333;
        using var player = Play(City.AtLevel(4).WithOpen(ObjectType.Outpost, watchtower));
        player.GoToMap();
        var outpost = GameContext.OutpostsModel.GetOutpost(watchtower)!;
        outpost.UpdateProgress(outpost.GoalProgress);
        player.LookAt(outpost);
        player.Visit(ObjectType.Outpost, watchtower);
        // The places known before confirming are kept, so the new ones can be told apart
        // afterwards by leaving these out.
        var (known, map) = (player.Places.ToHashSet(), GameContext.MapScreen!);

        player.In(UIView.OutpostSendShip2).Press("btnConfirm");
        player.Wait(seconds: 1.5);
        player.Picture("opened");

        // Single demands that exactly one new place lies under the camera; none or two would fail
        // the story.
        var shown = player.Places.Except(known).Single(place => (place.IsoX, place.IsoY) == (map.CameraX, map.CameraY));
        Assert.Equal(player.Says("SEA_NEW", player.Says(shown.NameLoc!)), player.In(UIView.TextHint).TextOf("lblText"));
        // Twenty seconds later the camera must still be there, so it does not go on to visit the
        // other new places.
        player.Wait(seconds: 20);
        Assert.Equal((shown.IsoX, shown.IsoY), (map.CameraX, map.CameraY));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SailorsManAnOutpostAndOnlyItsButtonDiscoversIt(bool older)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)).WithEveryBerthTaken().WithOpen(ObjectType.Outpost, AtticHatch), older));
        var view = older ? UIView.OutpostSendShip : UIView.OutpostSendShip2;
        var outpost = (OutpostModel)player.Visit(ObjectType.Outpost, AtticHatch);
        Assert.Equal(older ? "INFO" : "SELECTED_SHIP", player.In(view).State);
        player.Escape();
        // One more sailor is missing than a free ship carries. With a crew of 10 that makes 11:
        // the first ship brings 10 and the second only 1.
        outpost.UpdateProgress(outpost.GoalProgress - FreeShip.Sailors - 1);

        Send(player, outpost, view);
        Assert.Equal(1, Send(player, outpost, view).SailorsUsed);
        Assert.Equal("PROGRESS_ON_THE_WAY", Open(player, outpost, view).State);
        WaitForDeliveries(player);
        player.Escape();
        // All sailors have arrived, yet the outpost is not done until its button is pressed.
        Assert.False(outpost.Done);
        // Counted before the discovery, because the last check is that fewer squares remain locked
        // than now.
        var fog = GameContext.OutpostsModel.GetFog().Count(static square => !square.IsUnlocked);
        Open(player, outpost, view).Press(older ? "btnDiscover" : "btnConfirm");

        Assert.True(outpost.Done);
        Assert.True(GameContext.OutpostsModel.GetFog().Count(static square => !square.IsUnlocked) < fog);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AShipMaySailToAnOutpostWithTheFewSailorsThereAre(bool older)
    {
        using var player = Play(InFlow(City.AtLevel(12).WithOpen(ObjectType.Outpost, AtticHatch), older));
        var ship = FreeShip;
        // With no sailors at all the windows report the shortage. Three are then added while the
        // window is open, fewer than the ship asks for, so sending leads to a question first.
        SetSailors(0);
        player.Visit(ObjectType.Outpost, AtticHatch, ship);
        var window = player.In(older ? UIView.OutpostSendShip : UIView.OutpostSendShip2);
        Assert.Contains(older ? "BUY_SAILORS" : "ZERO_STOCK", window.States);
        SetSailors(3);
        player.Wait(seconds: 0.1);

        if (older)
            window.Press("btnSend");
        else
            RowOf(window, ship).Press("btnAction");
        // btnSail declines to buy more and sails with the three there are.
        player.In(older ? UIView.BuySailors : UIView.BuySailors2).Press("btnSail");

        Assert.Equal(3, ship.SailorsUsed);
    }

    [Theory]
    [InlineData("wreck", false)]
    [InlineData("wreck", true)]
    [InlineData("treasure", false)]
    [InlineData("treasure", true)]
    public void OneShipFetchesAChest(string kind, bool older)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(26)).WithEveryBerthTaken().WithOpen(ObjectType.Outpost, CellarDoor), older));
        SalvageModel place = kind == "wreck" ? Wreck(player) : Treasure(player);
        var view = kind == "wreck"
            ? older ? UIView.ShipwreckSendShip : UIView.ShipwreckSendShip2
            : older ? UIView.ShiptreasureSendShip : UIView.ShiptreasureSendShip2;
        // No ship is handed over, so the older window misses one while the newer has already
        // selected one.
        Assert.Equal(older ? "MISSING_SHIP" : "SELECTED_SHIP", Open(player, place, view).State);
        player.Escape();

        var ship = Send(player, place, view);
        // Wreck sets the crew needed to that of a free ship, so a single voyage is enough.
        Assert.Equal(place.Sailors, ship.SailorsUsed);
        var window = Open(player, place, view);
        Assert.Equal("PROGRESS_ON_THE_WAY", window.State);
        // A second ship is refused while the first is on its way, even when the sending is forced.
        Assert.False(new SalvageErrand(place, older).For(FreeShip).Send(force: true));
        WaitForDeliveries(player);

        // The newer window waits with the ship until that is unloaded.
        if (!older)
        {
            player.Picture($"{kind}-home");
            RowOf(window, ship).Press("btnAction");
            player.Wait(seconds: 5);
            player.In(UIView.AnimatedChest).Press("btnCollect");
            player.Wait(seconds: 1);
        }
        // Both windows are gone by now. In the older version the ship still holds its cargo, while
        // in the newer it was unloaded by collecting the chest.
        Assert.Equal((false, older), (player.Sees(view), ship.Cargo is not null));
    }

    [Fact]
    public void TheOlderWindowOfAWreckClosesWhenTheShipHasTheChestAboardAndSaysSo()
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(26)), older: true));
        var wreck = Wreck(player);
        var ship = Send(player, wreck, UIView.ShipwreckSendShip);
        var window = Open(player, wreck, UIView.ShipwreckSendShip);

        // The window must close by itself within the ship's travel time, without anything being
        // pressed.
        player.WaitFor(() => !window.IsOpen, seconds: ship.TravelTime);

        Assert.Equal(player.Says("SEND_ABOARD", player.Says(ship.NameLoc!)), player.In(UIView.TextHint).TextOf("lblText"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWreckThatIsTakenAwayClosesItsWindow(bool older)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(14)), older));
        var view = older ? UIView.ShipwreckSendShip : UIView.ShipwreckSendShip2;
        var wreck = Wreck(player);
        Open(player, wreck, view, FreeShip);

        GameContext.MapModel.RemoveLocation(wreck.UniqueId, ObjectType.Shipwreck);

        // Checked without waiting, so removing the location has to close the window at once.
        Assert.False(player.Sees(view));
        Assert.False(new SalvageErrand(wreck, older).CanSend());
    }

    [Fact]
    public void APlaceOutOfReachSaysWhyAndOpensForTheRightShip()
    {
        using var player = Play(City.AtLevel(20).WithShip(1).WithShip(11).WithOpen(ObjectType.Contractor, SaucerIsland));
        var ships = ShipsInService;
        // The ship with the smallest crew is sent first, and the place turns it down for its
        // slots: two are required.
        player.Visit(ObjectType.Contractor, SaucerIsland, ships.MinBy(static ship => ship.Sailors));
        var window = player.In(UIView.DestinationUnableToVisit2);
        Assert.Equal(("SLOTS", "2"), (window.State, window.TextOf("lblRequired")));

        // Choosing a ship that uses two slots removes the obstacle, and the refusal gives way to
        // the sending window without another visit.
        GameContext.VesselsModel.SetSendShipData(ships.First(static ship => ship.SlotUsage == 2));
        player.Wait(seconds: 1);

        Assert.False(window.IsOpen);
        Assert.True(player.Sees(UIView.ContractorSendShip2));
    }

    [Fact]
    public void TheCrewIsAskedForOnceTheLevelIsReached()
    {
        using var player = Play(City.AtLevel(9).WithoutShips().WithShip(1).WithOpen(ObjectType.Contractor, TeapotIsle));
        var place = player.Visit(ObjectType.Contractor, TeapotIsle, FreeShip);
        var window = player.In(UIView.DestinationUnableToVisit2);
        Assert.Equal(("REQUIRED_LEVEL", 10), (window.State, Number(window.TextOf("lblRequired"))));

        // Adds the experience up to the next level, taking the player from 9 to the required 10.
        GameContext.PlayerModel.UpdateXp(GameContext.PlayerModel.XpNext);
        player.WaitFor(() => player.Level == 10, seconds: 10);

        // The same window stays open and moves on to the next obstacle: lblRequired held the level
        // before and now holds the crew.
        Assert.Equal(("default", place.Sailors), (window.State, Number(window.TextOf("lblRequired"))));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TooFewHandsAreCountedWithTheCaptainUntilHeLearnsToMakeUpForThemAll(bool older)
    {
        const int CrewCaptain = 40;
        using var player = Play(InFlow(City.AtLevel(12).WithoutShips().WithShip(1).WithCaptain(CrewCaptain, tier: 2).WithOpen(ObjectType.Contractor, TeapotIsle), older));
        var (ship, captain) = (FreeShip, GameContext.CaptainsNewModel.GetCaptain(CrewCaptain)!);
        player.Visit(ObjectType.Contractor, TeapotIsle, ship);

        new AssignCaptainNewCommand(captain, ship).Execute();
        player.Wait(seconds: 1);
        player.Picture($"too-few-hands-{older}");

        var window = player.In(older ? UIView.DestinationUnableToVisit : UIView.DestinationUnableToVisit2);
        // The captain's bonus counts as hands: a crew of 5 with a bonus of 2 would be shown as 7.
        Assert.Equal(("default", ship.Sailors + captain.BonusAmount), (window.State, Number(window.TextOf(older ? "lblLine2" : "lblCrew"))));

        // The captain gains one level per pass, paid with exactly its cost, until the refusal
        // window closes by itself. The number of levels needed is therefore not written down here.
        while (window.IsOpen)
        {
            SetStock(CaptainActions.XpMaterial, captain.XpCost);
            new LevelupCaptainCommand(captain).Execute();
            player.Wait(seconds: 1);
        }
        Assert.True(player.Sees(older ? UIView.ContractorSendShip : UIView.ContractorSendShip2));
    }

    private static ShiptreasureModel Treasure(GamePlayer player)
    {
        var outposts = GameContext.OutpostsModel;
        // The treasure is reached through its outpost, which has to be finished first.
        player.Finish(outposts.GetOutpost(CellarDoor)!);
        // Waits until the chest holds at least one reward, since a treasure without any is not
        // ready to be fetched.
        player.WaitFor(() => outposts.GetShiptreasure(TheX)!.ChestRewardProvider.Rewards is [_, ..]);
        PassLevelUps(player);
        return outposts.GetShiptreasure(TheX)!;
    }

    private static ShipwreckModel Wreck(GamePlayer player)
    {
        // Wrecks turn up in the course of play, so up to 400 seconds are allowed for the first
        // one.
        player.WaitFor(static () => GameContext.MapModel.GetLocations(ObjectType.Shipwreck).Count > 0, seconds: 400);
        var wreck = (ShipwreckModel)GameContext.MapModel.GetLocations(ObjectType.Shipwreck)[0];
        // Matches the crew needed to a free ship, so the stories do not depend on the number the
        // wreck came with.
        wreck.SetSailors(FreeShip.Sailors);
        return wreck;
    }
}
