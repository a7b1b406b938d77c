/*
 * Follows ships to the islands that give goods level by level and to the rain barrel that rests
 * after each load. Most tests run once with the older window and once with the newer one, choosing
 * the view and the control names by a flag. SourceAt writes an island's level and progress into
 * the city before play starts, which saves the voyages needed to get there. Full storehouses and
 * missing sailors are set up through SetStock and SetSailors once the game is running.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Tests;

public sealed class SourceStories : TradingStory
{
    /// <summary>
    /// The first three are ids of Upgradeable places, RainBarrel one of a Refresheable place. An id
    /// means something only together with its kind.
    /// </summary>
    private const int WoodpeckerIsle = 261, PebbleIsle = 263, SofaCrack = 266, RainBarrel = 1;

    /// <summary>
    /// Empties the last 250 of a level, then leaves the finished window by its button, its cross or
    /// Escape. Whichever it is, the level and the experience must rise exactly once.
    /// </summary>
    [Theory]
    [InlineData(false, "btnConfirm")]
    [InlineData(false, null)]
    [InlineData(true, "btnConfirm")]
    [InlineData(true, "btnClose")]
    public void ShipsEmptyALevelAndAnyWayOfClosingConfirmsItOnce(bool older, string? button)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(8)), older).Edit(SourceAt(level: 2, left: 250)));
        var view = older ? UIView.UpgradeableSendShip : UIView.UpgradeableSendShip2;
        var isle = (UpgradeableModel)player.Visit(ObjectType.Upgradeable, WoodpeckerIsle);
        Assert.Equal(older ? "MISSING_SHIP" : "SELECTED_SHIP", player.In(view).State);
        player.Escape();

        // The last ship may load only what is left. With holds of 100 the loads would be 100, 100
        // and 50, and the sum must come to 250, not 300.
        var sent = 0;
        while (!isle.IsFinalProgressOnTheWay())
            sent += Send(player, isle, view).CapacityUsed;
        Assert.Equal(250, sent);
        Assert.Equal("PROGRESS_ON_THE_WAY", Open(player, isle, view).State);
        // In the newer window the digits of the label are joined into one number of seconds, and
        // one more is added: the digits 4 and 5 give a wait of 46. The window stays open
        // meanwhile, so it has to turn to COMPLETE by itself.
        if (older)
            WaitForDeliveries(player);
        else
            player.Wait(seconds: 1 + int.Parse(string.Concat(player.In(view).TextOf("lblEnough")!.Where(char.IsDigit))));
        Assert.Equal("COMPLETE", player.In(view).State);
        // Both are read before closing, since closing confirms the level and changes them.
        var (xp, shown) = (player.Xp, Number(player.In(view).TextOf("lblXp")));
        if (button is null)
            player.Escape();
        else
            player.In(view).Press(button);

        // A second confirmation would show here as level 4 or as experience added twice.
        Assert.Equal((3, xp + shown), (isle.Level, player.Xp));
        // Who has taken the prize goes on with the next level.
        var goesOn = !older && button == "btnConfirm";
        Assert.Equal(goesOn, player.Sees(view));
        if (goesOn)
            Assert.Equal(1, Number(player.In(view).TextOf("lblLevelValue")) - 2);
    }

    [Fact]
    public void ThePilotSaysWhyTripsForWoodTakeLongerThanInTheFirstLessons()
    {
        const int Lesson = 25;
        // With nothing left the level is complete from the start, so the first visit can confirm
        // it without a voyage.
        using var player = Play(City.AtLevel(4).WithLessons(Lesson).Edit(SourceAt(level: 1, left: 0)));
        var isle = (UpgradeableModel)player.Visit(ObjectType.Upgradeable, WoodpeckerIsle);

        player.In(UIView.UpgradeableSendShip2).Press("btnConfirm");
        player.Escape();
        player.Learn(Lesson, pictures: "lesson25");

        // Checks that what the lesson explains is true: the island is at level 2, and the way
        // there takes longer than at level 1.
        Assert.True(isle is { Level: 2 } && isle.Definition.GetTravelTime(2) > isle.Definition.GetTravelTime(1));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AVideoMultipliesTheExperienceOfALevel(bool older)
    {
        // With nothing left at level 2 the window offers its prize at once, and no ship has to
        // sail.
        using var player = Play(InFlow(City.AtLevel(12).AsTester(), older).Edit(SourceAt(level: 2, left: 0)));
        player.Visit(ObjectType.Upgradeable, WoodpeckerIsle);
        var window = player.In(older ? UIView.UpgradeableSendShip : UIView.UpgradeableSendShip2);
        // The plain prize is noted before the video, because the label may change once the prize
        // is multiplied.
        var (xp, plain) = (player.Xp, Number(window.TextOf("lblXp")));
        // The offer of a video does not have to be there when the window opens, so the test waits
        // for its state.
        player.WaitFor(() => window.States.Contains("REWARD_ON"));

        player.Picture(older ? "video-older" : "video");
        window.Press("btnWatchAd");
        player.WaitFor(() => window.States.Contains("NO_ADDVERT"));
        Assert.False(window.Sees("btnWatchAd"));
        window.Press("btnConfirm");

        // The prize counts twice in all, not twice on top of the plain one: a prize of 30 adds 60.
        Assert.Equal(xp + 2 * plain, player.Xp);
        if (!older)
            Assert.Equal("SELECTED_SHIP", window.State);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NoShipLeavesWhileTheStorehouseIsFull(bool older)
    {
        using var player = Play(InFlow(City.AtLevel(8), older));
        // Fish alone takes up the whole capacity, so the storehouse is full whatever else lies in
        // it.
        SetStock(Material.Fish, StorageRoom.Capacity);
        var ship = FreeShip;
        player.Visit(ObjectType.Upgradeable, WoodpeckerIsle, ship);
        var window = player.In(older ? UIView.UpgradeableSendShip : UIView.UpgradeableSendShip2);
        Assert.Contains("STORAGE_FULL", window.States);

        // The older window offers a disabled button, while the newer one keeps the button in the
        // ship's row. Both presses must end in a hint and leave the ship without cargo.
        if (older)
            window.Press("btnSendDisabled");
        else
            RowOf(window, ship).Press("btnAction");

        Assert.Null(ship.Cargo);
        Assert.True(player.Sees(UIView.TextHint));
        if (older)
            return;

        // The remaining steps follow the newer window's way out: from the storehouse button to the
        // storage and on to the upgrade of the building.
        window.Press("btnWarehouse");
        player.Wait(seconds: 5);
        player.Picture("storehouse-full");
        player.In(UIView.Storage).Press("btnEnlarge");
        Assert.True(player.In(UIView.BuildingMenu).Sees("btnUpgrade"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoComesToAnIslandWithoutAShipChoosesHerFromTheFleet(bool looksAtAnother)
    {
        using var player = Play(InFlow(City.AtLevel(12), older: true));
        var place = player.Visit(ObjectType.Upgradeable, WoodpeckerIsle);
        // The ship is picked before the list opens, so the test can find her row there and ask at
        // the end where she went.
        var (window, ship) = (player.In(UIView.UpgradeableSendShip), FreeShip);

        window.Press("btnSendDisabled");
        player.Wait(seconds: 1);
        player.Picture("older-choose");
        if (looksAtAnother)
        {
            // From here on the other island is the expected goal. If the window kept the first
            // one, the last check would fail.
            place = player.PlaceOf(ObjectType.Upgradeable, PebbleIsle);
            // To the right of the list and the window, with its sign at the lower edge.
            GameContext.MapScreen!.SetCameraToPosition(place.IsoX - 350, place.IsoY - 250, 0);
            player.TapOn(player.Sign(place).Control("btnInteraction"));
            player.Picture("older-other");
            window.Press("btnSendDisabled");
        }
        // The row is found by the ship object itself, so the order of the list does not matter.
        player.Row<object>("lstShips", item => item == ship).Press("btnSail");
        player.Wait(seconds: 1);
        window.Press("btnSend");

        Assert.Same(place, ship.MapLocation);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALoadCountsUntilItIsInTheStorehouse(bool older)
    {
        // With 400 left the progress is 0, and one load is not expected to finish the level.
        using var player = Play(InFlow(Roomy(City.AtLevel(8)), older).Edit(SourceAt(level: 2, left: 400)));
        var isle = player.PlaceOf(ObjectType.Upgradeable, WoodpeckerIsle);
        var view = older ? UIView.UpgradeableSendShip : UIView.UpgradeableSendShip2;
        var load = Send(player, isle, view).CapacityUsed;
        player.Wait(minutes: 10);

        var window = Open(player, isle, view, FreeShip);
        if (!older)
            Assert.Equal(player.Says("SEND_ON_THE_WAY", load), window.TextOf("lblOnTheWay"));
        // SetStock sets an amount rather than adding to it, so the fish already there is counted
        // in. With room for 500, 420 taken and 100 fish, the new amount is 100 + 80 = 180, which
        // just fills the storehouse.
        SetStock(Material.Fish, player.Amount(Material.Fish) + StorageRoom.Capacity - StorageRoom.Taken);
        player.Wait(seconds: 1);
        player.Picture($"storehouse-filled-by-ships-{older}");
        Assert.Contains("STORAGE_FULL", window.States);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MissingSailorsAreBoughtAndTheShipLeaves(bool older)
    {
        // The gems pay for the sailors that SetSailors(0) takes away below.
        using var player = Play(InFlow(Roomy(City.AtLevel(8)).With(Material.Gem, 500), older));
        var ship = FreeShip;
        SetSailors(0);
        player.Visit(ObjectType.Upgradeable, WoodpeckerIsle, ship);

        if (older)
            player.In(UIView.UpgradeableSendShip).Press("btnBuy");
        else
            RowOf(player.In(UIView.UpgradeableSendShip2), ship).Press("btnAction");
        BuySailors(player, older);

        // Nobody presses send again after the purchase, so the ship must leave as part of it.
        Assert.NotNull(ship.Cargo);
    }

    [Fact]
    public void TheOlderOfferOfSailorsCountsThoseWhoComeAndGoesWhenNoneIsMissing()
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(8)), older: true));
        SetSailors(0);
        var isle = player.Visit(ObjectType.Upgradeable, WoodpeckerIsle, FreeShip);
        player.In(UIView.UpgradeableSendShip).Press("btnBuy");
        var offer = player.In(UIView.BuySailors);

        // Sailors come back while the offer is open, and it must follow. If the isle asks for 5
        // and 2 have come, it shows 3; once all are there it closes by itself.
        SetSailors(2);
        player.Wait(seconds: 1);
        player.Picture("older-offer");
        Assert.Equal(isle.Sailors - 2, Number(offer.TextOf("lblSailors")));
        SetSailors(isle.Sailors);
        player.Wait(seconds: 1);

        Assert.False(offer.IsOpen);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheRainBarrelGivesOneLoadAndThenRests(bool older)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)).WithOpen(ObjectType.Refresheable, RainBarrel), older));
        var view = older ? UIView.RefresheableSendShip : UIView.RefresheableSendShip2;
        var barrel = player.PlaceOf(ObjectType.Refresheable, RainBarrel);
        // Opened once without a ship and left again, so the voyage below starts from a window that
        // has been used before.
        Open(player, barrel, view);
        player.Escape();

        var ship = Send(player, barrel, view);
        // One hold takes its capacity times the barrel's factor: 20 places at a factor of 3 would
        // give 60. One ship is therefore enough for PROGRESS_ON_THE_WAY.
        Assert.Equal(ship.Capacity * barrel.MaterialKoef, ship.CapacityUsed);
        Assert.Equal("PROGRESS_ON_THE_WAY", Open(player, barrel, view).State);
        player.Picture($"barrel-on-the-way-{older}");
        // With a single ship under way, the time until enough is home is the time in her own row.
        if (!older)
            Assert.Equal(player.Says("SEND_ENOUGH_HOME", RowOf(player.In(view), ship).TextOf("lblTime")!), player.In(view).TextOf("lblEnough"));
        player.Escape();
        // A load that is only on its way does not finish the barrel; it must be home before the
        // window can be confirmed.
        Assert.False(barrel.Done);
        WaitForDeliveries(player);
        Open(player, barrel, view).Press("btnConfirm");

        Assert.True(barrel.IsRefreshing);
    }

    /// <summary>
    /// A prize nobody fetched lapses when the barrel fills again, first before an open window and
    /// then while the game is closed.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyIsSentAwayFromARainBarrelThatIsFullAgain(bool older)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)).WithOpen(ObjectType.Refresheable, RainBarrel), older));
        var view = older ? UIView.RefresheableSendShip : UIView.RefresheableSendShip2;
        var barrel = player.PlaceOf(ObjectType.Refresheable, RainBarrel);
        Send(player, barrel, view);
        WaitForDeliveries(player);
        var window = Open(player, barrel, view);
        Assert.Equal("COMPLETE", window.State);
        player.Wait(minutes: 30);
        Assert.NotEqual("COMPLETE", window.State);
        player.Escape();

        Send(player, barrel, view);
        // An hour away is enough for the ship to come home and the barrel to refill, so nothing
        // may be left to confirm after the start.
        player.QuitAndStartAgain(after: TimeSpan.FromHours(1));
        Assert.Equal(0, GameContext.MapModel.GetConfirmationCount());
        Assert.NotEqual("COMPLETE", Open(player, player.PlaceOf(ObjectType.Refresheable, RainBarrel), view).State);
    }

    [Theory]
    [InlineData(false, WoodpeckerIsle, "UNLIMITED")]
    [InlineData(true, WoodpeckerIsle, "UNLIMITED")]
    [InlineData(false, SofaCrack, "DEPLETED")]
    [InlineData(true, SofaCrack, "DEPLETED")]
    public void ALastLevelGivesForEverOrIsUsedUp(bool older, int source, string state)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(20)).WithOpen(ObjectType.Upgradeable, source), older));
        var isle = (UpgradeableModel)player.PlaceOf(ObjectType.Upgradeable, source);
        // Each confirmation has to raise the level, or this loop would not end. No ship is needed,
        // as the model is called directly.
        while (!isle.IsLastLevel())
            GameContext.MapModel.ConfirmLocation(source, ObjectType.Upgradeable);

        var window = Open(player, isle, older ? UIView.UpgradeableSendShip : UIView.UpgradeableSendShip2, FreeShip);
        player.Picture($"last-level-{source}-{older}");

        Assert.Contains(state, window.States);
        // Compares two truths: an island that cannot be used up must show the DST037 text, and one
        // that can must not show it.
        Assert.Equal(!isle.Depletable, window.TextOf(older ? "lblRemainingAmount" : "lblToLevelValue") == player.Says("DST037"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASourceThatIsUsedUpDoesNotSpeakOfALevel(bool older)
    {
        // SofaCrack has nothing left at level 1, and the window must say that all is done instead
        // of announcing a completed level.
        using var player = Play(InFlow(City.AtLevel(20).WithOpen(ObjectType.Upgradeable, SofaCrack), older).Edit(SourceAt(level: 1, left: 0, SofaCrack)));
        player.Visit(ObjectType.Upgradeable, SofaCrack);
        var window = player.In(older ? UIView.UpgradeableSendShip : UIView.UpgradeableSendShip2);
        player.Picture($"used-up-{older}");

        Assert.Equal("COMPLETE", window.State);
        Assert.Contains(player.Says("SEND_ALL_DONE"), window.Texts);
        Assert.DoesNotContain(player.Says("SEND_COMPLETE"), window.Texts);
    }

    /// <summary>
    /// Replaces the whole "upgradeables" entry, so the city keeps this one source and loses any
    /// other listed there. The amount is fixed at 400 and progress is what has been fetched: left
    /// 250 gives 150, left 0 a finished level. The value of left should stay between 0 and 400. In
    /// the raw string double braces hold values, and single ones belong to the JSON.
    /// </summary>
    private static Action<JsonObject> SourceAt(int level, int left, int source = WoodpeckerIsle) => city => city["upgradeables"] = JsonNode.Parse(
        $$"""{"item":[{"def_id":{{source}},"level":{{level}},"amount":400,"progress":{{400 - left}},"player_level":8}]}""");
}
