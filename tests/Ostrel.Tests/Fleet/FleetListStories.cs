/*
 * Plays the fleet list through its buttons, in the newer and the older form: sending, calling
 * back, speeding up, unloading, laying up and following offers. A story usually builds a city,
 * sends ships to an isle with Send, opens the list with Open and checks both the rows and the
 * models behind them. Out gives the ships that carry cargo and is worked out afresh at each read.
 * The stories that unload everything at once first join the club, then wait for the deliveries.
 */
namespace Ostrel.Tests;

public sealed class FleetListStories : SendingStory
{
    private const int WoodpeckerIsle = 261, Teaspoon = 1, SlowWaltz = 17, TheX = 1, OutpostOfTheX = 1337;

    private static VesselsModel Vessels => GameContext.VesselsModel;

    [Fact]
    public void AShipIsSentCalledBackSpedUpUnloadedAndLaidUpFromThePanel()
    {
        using var player = Play(City.AtLevel(14).WithEveryBerthTaken().WithXp(0).With(Material.Gem, 100));
        var panel = Open(player);
        var ship = FreeShip;

        RowOf(panel, ship).Press("btnSail");
        // Sailing from the list hides the panel and keeps the chosen ship as the one to be sent,
        // which is why the panel is opened again after Send.
        Assert.Equal((false, ship), (panel.Sees("grpRoot"), Vessels.GetSendShipData()?.Ship));
        Send(player, 2);
        panel = Open(player);
        // Both ships are picked now, because Out leaves out a ship as soon as her cargo is gone:
        // once the first is called back, Out[0] would be the other one.
        var (recalled, sped) = (Out[0], Out[1]);
        RowOf(panel, sped).Press("btnFocus");
        Assert.True(sped.IsFocusedIn);
        Assert.False(RowOf(panel, sped).Sees("btnDepot"));
        player.Picture("fleet-under-way");

        RowOf(panel, recalled).Press("btnCancel");
        Assert.Null(recalled.Cargo);
        RowOf(panel, sped).Press("btnSpeedUp");
        player.PayGems(FxKey.SpeedUp);
        player.Wait(seconds: 1);
        // Speeding up cost one gem: 100 less 1 leaves 99.
        Assert.Equal(99, player.Amount(Material.Gem));
        player.Picture("fleet-back");
        // Read before the press, since unloading changes the wood and takes the cargo off the
        // ship.
        var (wood, cargo) = (player.Amount(Material.Wood), sped.Cargo!.MaterialAmount);
        RowOf(panel, sped).Press("btnCollect");
        Assert.Equal(wood + cargo, player.Amount(Material.Wood));

        player.Wait(seconds: 30);
        RowOf(panel, sped).Press("btnDepot");
        player.Wait(seconds: 1);
        Assert.False(sped.IsActive);
        Assert.DoesNotContain(sped, panel.Items("lstShips"));
        // Laying her up has freed a berth, so the list offers to fill it.
        Assert.True(panel.Sees("btnAddShip"));
    }

    /// <summary>
    /// One flag sets both the form of the list and the question before gems are spent, so PayGems
    /// has a window to answer only when it is true.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void RowsStayPutWhileThePlayerWorksInThem(bool newer)
    {
        using var player = Play(City.AtLevel(14).WithEveryBerthTaken().With(Material.Gem, 100).WithFeature("new_fleet", newer));
        GameContext.GameSettings.GemConfirmation = newer;
        Send(player, 3);
        var panel = Open(player);
        // The lowest in the list of the ships that were sent. If the list were sorted again when
        // her trip ends, she would have room to move up and the comparison below would fail.
        var last = Out.MaxBy(ship => panel.Items("lstShips").ToList().IndexOf(ship))!;
        RowOf(panel, last).Press("btnFocus");
        // ToList keeps a copy of the order as it was before the trip ends.
        var rows = panel.Items("lstShips").ToList();

        RowOf(panel, last).Press("btnSpeedUp");
        if (newer)
            player.PayGems();
        player.Wait(seconds: 1);
        Assert.False(ShipActions.IsUnderWay(last));
        Assert.Equal(rows, panel.Items("lstShips"));
    }

    [Fact]
    public void WhoeverChoosesAShipForAPlaceIsLedBackToItsWindow()
    {
        const int PearlReef = 667;
        using var player = Play(InFlow(City.AtLevel(28).WithOpen(ObjectType.Contractor, PearlReef, contract: 20).WithEveryBerthTaken(), older: true));
        var place = player.Visit(ObjectType.Contractor, PearlReef);
        SetStock(place.MaterialId, 5000);
        player.Wait(seconds: 0.2);
        var (window, panel) = (player.In(UIView.ContractorSendShip), player.In(UIView.FleetOverview2));

        // The disabled button leads to the fleet list. There btnSail hands the ship back to the
        // window of the place, and its own btnSend sets her MapLocation.
        window.Press("btnSendDisabled");
        var ship = FreeShip;
        RowOf(panel, ship).Press("btnSail");
        window.Press("btnSend");
        Assert.Same(place, ship.MapLocation);

        // The next one may be meant for another place.
        RowOf(panel, FreeShip).Press("btnSail");
        player.Wait(seconds: 1);
        // The choice for the reef held for one ship only: sailing with the next must not bring its
        // window back.
        Assert.False(window.IsOpen);
    }

    [Fact]
    public void ThePanelIsThereAgainAfterAWindowThatHasItsOwnList()
    {
        using var player = Play(City.AtLevel(14));
        var panel = Open(player);
        var isle = player.PlaceOf(ObjectType.Upgradeable, WoodpeckerIsle);
        // The isle is tapped by its place on the screen, so the camera has to be near it first.
        GameContext.MapScreen!.SetCameraToPosition(isle.IsoX - 200, isle.IsoY, 0);
        player.TapOn(player.PlaceOnMap(isle));
        Assert.True(player.Sees(UIView.UpgradeableSendShip2));

        player.Escape();
        player.Wait(seconds: 1);

        // The panel was not opened again by hand; closing the isle's window must be enough to show
        // it.
        Assert.True(panel.Sees("grpRoot"));
    }

    [Fact]
    public void ThePanelStaysBehindOnTheSeaMap()
    {
        using var player = Play(City.AtLevel(14).OnDay(19));
        var panel = Open(player);
        player.EnterLagoon();
        // Entering the lagoon must close the panel, not merely hide it, hence IsOpen and not a
        // look at its root.
        Assert.False(panel.IsOpen);
    }

    [Fact]
    public void TenShipsAreUnloadedAtOnceAndBookedOnce()
    {
        // Starts from a city without ships and folds ten of one kind into it, one WithShip for
        // each element.
        var fleet = Enumerable.Repeat(Teaspoon, 10).Aggregate(City.AtLevel(30).WithoutShips(), static (city, ship) => city.WithShip(ship));
        using var player = Play(fleet.WithXp(0).With(Material.Wood, 0));
        player.Escape();
        JoinTheClub();
        Send(player, 10);
        var panel = Open(player);
        // With all ten still under way there is nothing to unload, so the button must be off until
        // the deliveries are in.
        Assert.Contains("COLLECT_ALL_DISABLED", panel.States);
        WaitForDeliveries(player);
        var wood = Vessels.Ships.Sum(static ship => ship.Cargo?.MaterialAmount ?? 0);

        panel.Press("btnCollectAll");
        player.Picture("fleet-unloaded");
        panel.Control("nvCollectAll").Press("btnOk");
        // Pressed a second time on purpose. Were the goods booked again, the wood would be more
        // than the sum taken before the first press. The restart then shows that the saved state
        // agrees.
        panel.Press("btnCollectAll");
        player.Wait(seconds: 5);
        player.KillAndStartAgain();

        // At least one piece for each of the ten ships. Without this, a sum of 0 would pass the
        // next check with nothing delivered.
        Assert.True(wood >= 10);
        Assert.Equal(wood, player.Amount(Material.Wood));
        Assert.All(Vessels.Ships, static ship => Assert.Null(ship.Cargo));
    }

    [Fact]
    public void WrecksAndTreasuresAreLeftOverWhenAllIsUnloadedAndTheirShipsStayOnTop()
    {
        var city = City.AtLevel(26).WithoutShips().WithDone(ObjectType.Outpost, OutpostOfTheX).WithRow("treasure", new { def_id = TheX, sailors = 1 });
        // Seven ships are what the story uses up: five for the isles, one for the wreck and one
        // for the treasure.
        var fleet = Enumerable.Repeat(SlowWaltz, 7).Aggregate(city, static (city, ship) => city.WithShip(ship));
        using var player = Play(fleet.WithXp(0).WithSailors(400).With(Material.Wood, 0).With(Material.Stone, 0).With(Material.Iron, 0));
        // The wreck turns up in the course of play, so the story waits for it, up to 400 seconds.
        player.WaitFor(static () => GameContext.MapModel.GetLocations(ObjectType.Shipwreck).Count > 0, seconds: 400);
        player.Escape();
        JoinTheClub();
        foreach (var island in new[] { WoodpeckerIsle, 262, 263, 264, 265 })
        {
            player.Visit(ObjectType.Upgradeable, island);
            SendFromList(player.In(UIView.UpgradeableSendShip2));
            player.Escape();
        }
        player.Visit(ObjectType.Shipwreck);
        // The order counts: the elements are worked out from left to right, so the ship sent to
        // the wreck already has cargo when the second element looks for one without.
        List<ShipModel> searching = [SendFromList(player.In(UIView.ShipwreckSendShip2)), Vessels.Ships.First(static ship => ship.Cargo is null)];
        player.Escape();
        new SendShiptreasureCommand(searching[1], GameContext.OutpostsModel.GetShiptreasure(TheX)!, 1).Execute();
        WaitForDeliveries(player);
        var panel = Open(player);

        panel.Press("btnCollectAll");
        player.Picture("fleet-unloaded-much");
        panel.Control("nvCollectAll").Press("btnOk");
        player.Picture("fleet-wreck");

        var rows = Rows();
        // The five ships from the isles are empty now. Only the two searching ones still have
        // cargo, and they must take the first two rows, in whichever order.
        Assert.Equivalent(searching, Out);
        Assert.Equivalent(searching, rows[..2]);
        // A change of level announced for the last ship makes the list take notice of her, yet no
        // row may move.
        Vessels.DispatchEvent(new VesselsModelEvent(VesselsModelEvent.ShipLevelChanged) { Ships = [rows[^1]] });
        Assert.Equal(rows.ConvertAll(static ship => ship.ObjectId), Rows().ConvertAll(static ship => ship.ObjectId));

        // Drops the rows that are no ships, such as the one for adding a ship, and the ships on
        // offer.
        List<ShipModel> Rows() => [.. panel.Items("lstShips").OfType<ShipModel>().Where(static ship => !ship.IsOffer)];
    }

    [Fact]
    public void ThePanelOfAShortFleetHoldsTheWholeDialogOfItsGoods()
    {
        // A single ship makes the list as short as it can be with goods to unload, and the dialog
        // must still be usable inside it.
        using var player = Play(City.AtLevel(14).WithXp(0).WithoutShips().WithShip(Teaspoon));
        JoinTheClub();
        Send(player, 1);
        WaitForDeliveries(player);
        var panel = Open(player);

        panel.Press("btnCollectAll");
        player.Picture("fleet-unloaded-short");
        panel.Control("nvCollectAll").Press("btnOk");

        Assert.False(panel.Control("nvCollectAll").Sees("btnOk"));
    }

    [Fact]
    public void AnOfferLeadsTheListAndAnEmptyFleetLeadsToTheShipyard()
    {
        // The only ship is laid up, so none sails: the offer takes row 0 and the row for adding a
        // ship comes right after it.
        using var player = Play(City.AtLevel(14).OnDay(11).WithoutShips().WithShip(Teaspoon, inDepot: true));
        player.WaitFor(static () => GameContext.OffersModel.Ships.Any(static ship => ship.State == ShipState.AtDocks), seconds: 400);
        var panel = Open(player);

        Assert.True(panel.Row("lstShips", 0).CanPress("btnView"));
        player.Picture("fleet-offer");
        panel.Row("lstShips", 1).Press("btnAddShip");
        Assert.Contains("MY_SHIPS", player.In(ShipShopID.ShopShips).States);
    }

    [Theory]
    [InlineData(SourceType.ItemsOffer, 12, "lblTitle")]
    [InlineData(SourceType.MerchantOffer, 11, "lblShipName")]
    public void TheRowOfAnOfferNamesWhatItsWindowSells(string kind, int day, string name)
    {
        using var player = Play(City.AtLevel(14).OnDay(day));
        player.WaitFor(() => GameContext.OffersModel.Ships.Any(ship => ship.State == ShipState.AtDocks && ship.SourceType == kind), seconds: 400);
        var row = Open(player).Row("lstShips", 0);
        player.Picture($"fleet-offer-{kind}");
        var offered = row.TextOf("lblShipName");
        row.Press("btnView");

        // The kind decides both the window and the label that holds the name: ItemsOffer has it in
        // lblTitle of ItemsOfferMobile, MerchantOffer in lblShipName of ShipsOffer.
        Assert.Equal(offered, player.In(kind == SourceType.ItemsOffer ? UIView.ItemsOfferMobile : UIView.ShipsOffer).TextOf(name));
    }

    [Fact]
    public void TheOlderListOpensWithTheShipOnTopThatCanBeCalledBackAndKeepsItsRowsInPlace()
    {
        using var player = Play(City.AtLevel(14).WithEveryBerthTaken().WithFeature("new_fleet", false));
        Send(player, 1);
        var (list, ship) = (Open(player), Out[0]);

        list.Row("lstShips", 0).Press("btnFocus");
        Assert.Equal((true, true), (RowOf(list, ship).CanPress("btnCancel"), RowOf(list, ship).CanPress("btnSpeedUp")));
        Assert.DoesNotContain(Vessels.GetSubscriptionShip(), list.Items("lstShips"));
        player.Picture("fleet-older");
        player.Wait(seconds: 30);
        // Her trip is over, so she can't be called back any more, but she keeps row 0 for as long
        // as the list stays open.
        Assert.Equal((ship, false), (list.Items("lstShips")[0], RowOf(list, ship).Sees("btnCancel")));

        list.Press("btnClose");
        list = Open(player);
        // Opening the list again sorts it anew, and a ship that is back no longer leads.
        Assert.NotEqual(ship, list.Items("lstShips")[0]);
        list.Row("lstShips", 0).Press("btnFocus");
        // Focusing on this ship closes the older list, while focusing on the one under way left it
        // open.
        Assert.False(list.IsOpen);
    }

    /// <summary>
    /// Holds ships under way as well as those that are back but not unloaded, for cargo stays
    /// aboard until it is collected.
    /// </summary>
    private static List<ShipModel> Out => [.. Vessels.Ships.Where(static ship => ship.Cargo is not null)];

    /// <summary>
    /// Makes the subscription active from the present game time, without a purchase. It needs a
    /// running game, so call it after Play.
    /// </summary>
    private static void JoinTheClub()
    {
        var club = SubscriptionModel.FindDefinition(1)!;
        GameContext.Subscription.SetActive(club, GameContext.SynchronizedTime.Timestamp, club.PricesNew![0]);
    }

    /// <summary>
    /// Goes to the map only when another screen is up. The window's id comes from the player model,
    /// so the same steps serve both settings of new_fleet.
    /// </summary>
    private static ViewOnScreen Open(GamePlayer player)
    {
        if (Game.Scenes.BaseScreen.CurrentScreen != GameContext.MapScreen)
            player.GoToMap();
        player.In(UIView.MainHud).Press("btnFleet");
        player.Wait(seconds: 1);
        return player.In(GameContext.PlayerModel.FleetID);
    }

    /// <summary>
    /// Sends the ships one after another from a single visit to the isle, and leaves its window
    /// only after the last. It doesn't wait for them to come back.
    /// </summary>
    private static void Send(GamePlayer player, int ships)
    {
        RaiseNearestIsle();
        player.Visit(ObjectType.Upgradeable, WoodpeckerIsle);
        var window = player.In(UIView.UpgradeableSendShip2);
        for (var i = 0; i < ships; i++)
            SendFromList(window);
        player.Escape();
    }
}
