/*
 * Checks what the signs over the places on the map say, and which dialogs come when a place cannot
 * be served. A story sets up a city at a chosen level and day, goes to the map or visits a place,
 * then changes the game by commands, by the models or by letting time pass. The sign is asked
 * again after each change, through its state, its texts or what it shows, and some stories do so
 * without a wait, so the sign has to follow at once. Where both ship flows matter, new_shipflow is
 * switched and the story runs for each.
 */
namespace Ostrel.Tests;

/// <summary>The signs over the places, and the dialogs about places that cannot be visited now.</summary>
public sealed class SignStories : Story
{
    /// <summary>
    /// The ids are counted separately for each kind of thing, so RainBarrel, Sloop and Benno can
    /// all be 1. Benno goes to CaptainsModel, Agatha to CaptainsNewModel.
    /// </summary>
    private const int Woodpecker = 261, Hammock = 268, RainBarrel = 1, AtticHatch = 1335, SaucerIsland = 665, HarvestCart = 4, Sloop = 1, Benno = 1, Agatha = 45;

    /// <summary>
    /// Read from the game's clock at each use, so it moves on with player.Wait.
    /// </summary>
    private static int Now => GameContext.SynchronizedTime.Timestamp;

    [Fact]
    public void AChosenShipHidesWhatItCannotServeAndLearnsWhatItWouldBring()
    {
        using var player = Play(City.AtLevel(18).WithoutShips().WithShip(Sloop).WithCaptain(Agatha).WithOpen(ObjectType.Contractor, SaucerIsland));
        var ship = GameContext.VesselsModel.Ships[0];
        new AssignCaptainNewCommand(GameContext.CaptainsNewModel.GetCaptain(Agatha), ship).Execute();
        player.GoToMap();
        var (wood, far) = ((UpgradeableModel)player.PlaceOf(ObjectType.Upgradeable, Woodpecker), player.PlaceOf(ObjectType.Contractor, SaucerIsland));
        player.LookAt(far, near: true);
        // With no ship chosen the signs speak of the places alone: the slots at one, the factor of
        // the material at the other.
        Assert.Equal(("2", $"x{wood.MaterialKoef}"), (player.Sign(far).TextOf("lblSlots"), player.Sign(wood).TextOf("lblProgress")));
        player.Picture("slots");

        player.GoToMap(ship);
        player.LookAt(wood, near: true);

        // With the Sloop chosen, the contractor she cannot serve loses its button.
        Assert.False(player.Sign(far).Sees("btnInteraction"));
        // The load with its addition is multiplied first and then cut to what the source holds.
        // With a capacity of 10 and a factor of 2 it is (10 + 15) * 2 = 50, or the goal if that is
        // less.
        Assert.Equal($"+{Math.Min((ship.Capacity + 15) * wood.MaterialKoef, wood.GoalProgress)}", player.Sign(wood).TextOf("lblProgress"));
        Assert.Equal(player.Says(ship.NameLoc!), player.In(UIView.SendShipInfo).TextOf("lblShipName"));
        player.Picture("chosenShip");

        // Escape gives up the ship and brings the hidden button back; btnClose, tried next, must
        // also leave the player on the map.
        player.Escape();
        Assert.Equal((null, false, true), (GameContext.VesselsModel.GetSendShipData(), player.Sees(UIView.SendShipInfo), player.Sign(far).Sees("btnInteraction")));
        player.GoToMap(ship);
        player.In(UIView.SendShipInfo).Press("btnClose");
        Assert.Equal((false, true), (player.Sees(UIView.SendShipInfo), GameContext.MapScreen!.IsRendered));

        player.LookAt(wood, near: true);
        // Turned far out, the sign drops its text and keeps the picture of the material.
        player.Wheel(player.PlaceOnMap(wood), -30);
        Assert.False(player.Sign(wood).Sees("lblText"));
        Assert.True(player.Sign(wood).Sees("imgMat1"));

        // What waits there to be taken needs no ship.
        player.Deliver(far);
        // Leaving and coming back with the ship chosen sets up the earlier case again, now with
        // something to collect at the place.
        player.Press("btnHome");
        player.GoToMap(ship);
        player.LookAt(far);
        Assert.True(player.Sign(far).Sees("btnInteraction"));
    }

    [Fact]
    public void AShipSentFromTheHarbourTakesThePlayerBackThere()
    {
        using var player = Play(City.AtLevel(6));
        var ship = GameContext.VesselsModel.Ships[0];
        // The ship is brought along to the visit rather than chosen in the window, and that is
        // what leads the player back afterwards.
        player.Visit(ObjectType.Upgradeable, Woodpecker, ship);

        player.In(UIView.UpgradeableSendShip2).Row<ShipModel>("lstShips", row => row == ship).Press("btnAction");
        player.Wait(seconds: 0.5);

        // Neither the bar of the chosen ship nor the map's info may be left over.
        Assert.False(player.Sees(UIView.SendShipInfo) || player.Sees(UIView.UpgradeableMapInfo));
        Assert.True(player.Sees(UIView.CollectResourceAndXp));
    }

    [Fact]
    public void ASourceThatRisesShowsItsLongerVoyageAtOnce()
    {
        using var player = Play(City.AtLevel(6));
        player.GoToMap();
        var wood = (UpgradeableModel)player.PlaceOf(ObjectType.Upgradeable, Woodpecker);
        // Kept because the comparison with wood.TravelTime alone would also pass if the voyage had
        // not grown longer.
        var before = player.Sign(wood).TextOf("lblTimeOver");

        // No wait follows, so the sign must change within this call.
        GameContext.MapModel.ConfirmLocation(Woodpecker, ObjectType.Upgradeable);

        Assert.Equal((Utils.CreateTimeString(0, wood.TravelTime), $"x{wood.MaterialKoef}"), (player.Sign(wood).TextOf("lblTimeOver"), player.Sign(wood).TextOf("lblProgress")));
        Assert.NotEqual(before, player.Sign(wood).TextOf("lblTimeOver"));
    }

    [Fact]
    public void AGuestsSignCountsDaysAndThenHours()
    {
        using var player = Play(City.AtLevel(8).OnDay(3));
        player.GoToMap();
        var outpost = player.PlaceOf(ObjectType.Outpost, 1338);
        var (sign, end) = (player.Sign(outpost), GameContext.EventsModel.GetEvent(outpost.EventId)!.EndTime);
        player.LookAt(outpost, near: true);
        Assert.Contains("D_TIME", sign.States);
        player.Picture("guest");

        // Leaves 172799 seconds, which is 47:59:59 and one second less than two days, so the sign
        // has just gone over from days to hours.
        player.Wait(seconds: end - Now - 172799);

        Assert.Contains("H_TIME", sign.States);
        // The last digit is left open, since a few seconds may have passed.
        Assert.StartsWith("47:59:5", sign.TextOf("lblTime"));
    }

    [Fact]
    public void AGuestWhoIsNotOpenYetShowsWhenHeOpens()
    {
        using var player = Play(City.AtLevel(12).OnDay(15, hour: 2));
        player.GoToMap();
        var sign = player.Sign(player.PlaceOf(ObjectType.Dealer, HarvestCart));
        Assert.Contains("UNLOCK_TIME", sign.States);
        // A little over four hours are left. The wait below is 4.1 hours, or 4 hours and 6
        // minutes, and takes the clock past the opening.
        Assert.StartsWith("04:0", sign.TextOf("lblTime"));

        player.Wait(hours: 4.1);
        Assert.Contains("def_TIME", sign.States);
    }

    /// <summary>
    /// Each row gives the level just before the badge is due, so one level-up separates the two
    /// checks.
    /// </summary>
    [Theory]
    [InlineData(1336, 15, "governors_island")]
    [InlineData(1337, 21, "the_x")]
    public void APlaceThatWasFoundEarlyBearsItsBadgeFromItsLevelOn(int outpost, int levelBefore, string texture)
    {
        using var player = Play(City.AtLevel(levelBefore).WithOpen(ObjectType.Outpost, outpost));
        player.Finish(player.PlaceOf(ObjectType.Outpost, outpost));
        // Looked up by its texture once the outpost is finished; Single fails if there is none or
        // more than one.
        var place = player.Places.Single(place => place.Texture == texture);
        Assert.False(GameContext.NotificationModel.HasNotification(place));

        // Earns what the next level asks for, and the badge may come only with that level.
        GameContext.PlayerModel.UpdateXp(GameContext.PlayerModel.XpNext);
        player.Wait(seconds: 1);

        Assert.True(GameContext.NotificationModel.HasNotification(place));
    }

    [Fact]
    public void AGuestsSignStaysGoldenWithoutItsBadgeAndShowsThatHeRests()
    {
        using var player = Play(City.AtLevel(12).OnDay(12));
        player.GoToMap();
        var hammock = (UpgradeableModel)player.PlaceOf(ObjectType.Upgradeable, Hammock);
        var sign = player.Sign(hammock);

        // The sign must take its golden state from the event and not from the badge, so the badge
        // is removed before looking.
        GameContext.NotificationModel.RemoveNotification(hammock);
        Assert.Equal("EVENT", sign.State);

        // The source is filled by hand instead of by voyages; confirming it then starts the rest.
        hammock.FinishedTime = Now;
        hammock.UpdateProgress((int)hammock.GoalProgress);
        new UpgradeableConfirmCommand(hammock, 0).Execute();
        Assert.Equal((true, "REFRESHING"), (hammock.IsRefreshing, sign.State));

        GameContext.MapModel.SpeedupRefreshLocation(hammock.UniqueId, ObjectType.Upgradeable);
        // Removed once more after the rest has ended, so that a badge cannot hide the state that
        // is checked.
        GameContext.NotificationModel.RemoveNotification(hammock);
        Assert.Equal("EVENT", sign.State);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnOutpostThatWasMannedUnderItsWindowSaysSoOnceThatIsClosed(bool newFlow)
    {
        using var player = Play(City.AtLevel(12).WithOpen(ObjectType.Outpost, AtticHatch).WithFeature("new_shipflow", newFlow));
        var outpost = (OutpostModel)player.Visit(ObjectType.Outpost, AtticHatch);
        player.Wait(seconds: 1);

        // The outpost is filled while its window covers the map, so the sign has to catch up once
        // that is closed.
        GameContext.OutpostsModel.UpdateOutpost(AtticHatch, outpost.GoalProgress);
        player.Escape();
        player.Wait(seconds: 1);

        Assert.Equal(("FINISHED", Utils.CreateTimeString(0, outpost.TravelTime)), (player.Sign(outpost).State, player.Sign(outpost).TextOf("lblTimeOver")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASignFollowsAVoyageIntoTheRestThatGemsEnd(bool newFlow)
    {
        using var player = Play(City.AtLevel(8).With(Material.Gem, 50).WithFeature("new_shipflow", newFlow));
        player.GoToMap();
        var (barrel, ship) = ((RefresheableModel)player.PlaceOf(ObjectType.Refresheable, RainBarrel), GameContext.VesselsModel.Ships[0]);
        // Both are taken before anything happens. The dialog is not open yet and is only asked
        // after the tap on the barrel.
        var (sign, dialog) = (player.Sign(barrel), player.In(newFlow ? UIView.DestinationRefreshing2 : UIView.DestinationRefreshing));
        // Otherwise the sign would show the badge and not its default state below.
        GameContext.NotificationModel.RemoveNotification(barrel);
        player.LookAt(barrel, near: true);

        new RefresheableSendShipCommand(ship, barrel, ship.Capacity, 0).Execute();
        // Called back at once; the wait then goes past the time of arrival to show that the
        // cancelled voyage leaves no trace on the sign, even after the pointer has come and gone.
        new CancelShipCommand(ship).Execute();
        player.Wait(seconds: barrel.WayThere + 2);
        barrel.Over();
        player.Wait(seconds: 1);
        barrel.Out();
        player.Wait(seconds: 1);
        Assert.Equal("default", sign.State);

        // The pointer has just come there.
        barrel.Over();
        new RefresheableSendShipCommand(ship, barrel, ship.Capacity, 0).Execute();
        Assert.Equal("PROGRESS_ON_THE_WAY", sign.State);
        // Half of the travel time is the way there, and two seconds more make sure that she has
        // arrived.
        player.Wait(seconds: ship.TravelTime / 2 + 2);
        Assert.Equal("FINISHED", sign.State);
        // Taking the goods starts the rest, which the tap on the barrel then offers to end for
        // gems.
        new RefresheableConfirmCommand(barrel).Execute();
        Assert.Equal("REFRESHING", sign.State);

        player.TapOn(player.PlaceOnMap(barrel));
        // Read before paying, because the dialog closes with the purchase; the 50 gems from the
        // start must shrink by just this.
        var price = int.Parse(dialog.TextOf("lblCost")!);
        dialog.Press("btnSpeedup");
        player.PayGems();

        Assert.Equal((50 - price, "NOTIFICATION", false), (player.Amount(Material.Gem), sign.State, dialog.IsOpen));
    }

    [Fact]
    public void ACaptainMakesUpForAMissingCrewAndThePlaceOpens()
    {
        // Without new_captains the captain comes from CaptainsModel and is assigned by the older
        // command.
        using var player = Play(City.AtLevel(8).WithoutShips().WithShip(Sloop).WithFeature("new_shipflow", false).WithFeature("new_captains", false));
        var ship = GameContext.VesselsModel.Ships[0];
        player.GoToMap(ship);
        // Of the contractors that ask for more crew than she has, the one that asks for least, so
        // that a single captain can make up the difference.
        var place = player.Places.Where(place => place is ContractorModel && place.Sailors > ship.Sailors).MinBy(static place => place.Sailors)!;
        player.TapOn(player.PlaceOnMap(place));
        var dialog = player.In(UIView.DestinationUnableToVisit);
        Assert.Equal(("default", $"{place.Sailors}", $"{ship.Sailors}"), (dialog.State, dialog.TextOf("lblLine1"), dialog.TextOf("lblLine2")));

        // Assigned while the dialog is open. One frame later it must have closed by itself and
        // given way to the sending window.
        new AssignCaptainCommand(GameContext.CaptainsModel.AddCaptain(Benno, null), ship, isSwitch: false).Execute();
        player.Frame();

        Assert.Equal((false, true), (dialog.IsOpen, player.Sees(UIView.ContractorSendShip)));
        Assert.Equal("CAPTAIN", player.In(UIView.SendShipInfo).State);
        Assert.Contains("CAPTAIN", player.Sign(place).States);
        // Uncovers the map for the picture.
        GameContext.UI.HideAll(UIView.ContractorSendShip);
        player.Frame();
        player.Picture("captain");
    }

    /// <summary>
    /// Ship and place are the same in both rows. At level 16 the missing level 17 is named; at 17
    /// that is met and the two berths are what is lacking.
    /// </summary>
    [Theory]
    [InlineData(16, "REQUIRED_LEVEL", "VOYAGE_FROM_LEVEL", 17)]
    [InlineData(17, "SLOTS", "VOYAGE_BERTHS", 2)]
    public void APlaceOutOfReachSaysWhy(int level, string state, string text, int figure)
    {
        using var player = Play(City.AtLevel(level).WithoutShips().WithShip(Sloop).WithOpen(ObjectType.Contractor, SaucerIsland).WithFeature("new_shipflow", false));

        player.Visit(ObjectType.Contractor, SaucerIsland, GameContext.VesselsModel.Ships[0]);

        var dialog = player.In(UIView.DestinationUnableToVisit);
        Assert.Equal((state, player.Says(text, figure)), (dialog.State, dialog.TextOf("lblRequirement")));
        dialog.Press("btnOk");
        Assert.False(dialog.IsOpen);
    }

    /// <summary>
    /// With 2 gems the 14 missing sailors are bought and both gems spent. With 1 gem nothing is
    /// bought and the callback never runs, hence null. btnSail spends nothing and reports true.
    /// </summary>
    [Theory]
    [InlineData(14, 2, "btnBuy", 14, false)]
    [InlineData(14, 1, "btnBuy", 0, null)]
    [InlineData(14, 2, "btnSail", 0, true)]
    public void MissingSailorsAreBoughtOrLeftBehind(int missing, int gems, string button, int bought, bool? forced)
    {
        using var player = Play(City.AtLevel(8).With(Material.Gem, gems).WithSailors(1));
        GameContext.GameSettings.GemConfirmation = false;
        bool? sent = null;
        // The missing number is a function and is worked out anew: with one sailor it is 14 + 1 -
        // 1 = 14, after the purchase 15 - 15 = 0. The row with 1 gem uses BuySailors, the others
        // BuySailors2.
        GameContext.UI.Show(gems == 1 ? UIView.BuySailors : UIView.BuySailors2, UILayerType.Window2, new Game.Windows.BuySailorsData(() => missing + 1 - GameContext.SailorsModel.SailorsCount, ForCrew: false, force => sent = force));

        player.Press(button);

        Assert.Equal((forced, bought + 1, bought > 0 ? 0 : gems), (sent, (int)GameContext.SailorsModel.SailorsCount, (int)player.Amount(Material.Gem)));
        // The window closes in all three cases; OutOfGems appears only where no answer was sent.
        Assert.Equal((false, forced is null), (player.Sees(UIView.BuySailors) || player.Sees(UIView.BuySailors2), player.Sees(UIView.OutOfGems)));
    }
}
