/*
 * Plays voyages through the ship list of ContractorSendShip2 and OutpostSendShip2 by pressing
 * buttons in its rows, then compares stock, gems, cargo and texts with what the press should have
 * done. A story sets up a city, often Port with another fleet, and starts it with Play; those at
 * PearlReef then call Open for the place and its window. The inherited helpers pick the largest
 * free ship and press her row, while Still fixes a point on the screen for stories in which rows
 * change under a resting mouse. Models in GameContext are shared by story and windows, so the
 * order of setting stock or sailors, opening and pressing matters.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class ShipListStories : SendingStory
{
    /// <summary>
    /// PearlReef and DustyKey are ids of contractors, Kettle is a ship for WithShip, and the
    /// captains' numbers are def_id values in captain_new.
    /// </summary>
    private const int PearlReef = 667, DustyKey = 669, Kettle = 16, CargoCaptain = 45, CrewCaptain = 49;

    /// <summary>
    /// Built anew at each use, so a story may put other ships or rows on top without touching its
    /// neighbours.
    /// </summary>
    private static City Port => City.AtLevel(28).WithOpen(ObjectType.Contractor, PearlReef, contract: 20).WithEveryBerthTaken();

    /// <summary>
    /// One button, btnAction, sends the ship, speeds her up and unloads her in turn, so each press
    /// counts on the state that the steps before it have left.
    /// </summary>
    [Fact]
    public void AShipIsSentCalledBackSentAgainSpedUpAndUnloaded()
    {
        using var player = Play(Port);
        var (place, window) = Open(player);
        // Read after Open, which sets the stock itself.
        var stock = player.Amount(place.MaterialId);

        var ship = SendFromList(window);
        Assert.Equal(stock - ship.Capacity, player.Amount(place.MaterialId));
        player.Picture("list-sent");
        // Within the recall time btnCancel gives the whole load back, so stock and progress on the
        // way return to where they were.
        RowOf(window, ship).Press("btnCancel");
        Assert.Equal((stock, 0, MiniFleetRenderer.ReadyToSail), (player.Amount(place.MaterialId), place.ProgressOnTheWay, RowOf(window, ship).States[0]));

        // The ship returned is not kept: with her cargo gone she is the largest free ship again,
        // and the lines below go on with the same variable.
        SendFromList(window);
        var time = RowOf(window, ship).TextOf("lblTime");
        // One second beyond the time for recalling, after which btnCancel must be gone and
        // btnAction offers the speed-up.
        player.Wait(seconds: ShipActions.RecallSecondsLeft(ship) + 1);
        Assert.False(RowOf(window, ship).Sees("btnCancel"));
        player.Picture("list-under-way");
        Assert.NotEqual(time, RowOf(window, ship).TextOf("lblTime"));

        // The price has to be read before the press, because the row shows something else once she
        // has arrived.
        var gems = player.Amount(Material.Gem) - int.Parse(RowOf(window, ship).TextOf("lblSpeedupCost")!);
        RowOf(window, ship).Press("btnAction");
        player.In(UIView.GemPaymentConfirmation2).Press("btnOk");
        Assert.Equal((gems, ship.Capacity), (player.Amount(Material.Gem), place.Progress));

        // The unloading is measured against the figure that the row itself promises, not against a
        // fixed number.
        var xp = player.Xp + double.Parse(RowOf(window, ship).TextOf("lblMaterialAmount")!);
        RowOf(window, ship).Press("btnAction");
        Assert.Equal((xp, null, true), (player.Xp, ship.Cargo, player.Sees(UIView.CollectResourceAndXp)));
    }

    [Fact]
    public void OneClickIsOneVoyage()
    {
        using var player = Play(Port);
        var (place, window) = Open(player);
        // One more than a full load: the first ship takes her whole capacity, the second gets the
        // single piece that is left and the third has nothing to carry. It must follow Open, which
        // would set the stock to 5000 again.
        SetStock(place.MaterialId, FreeShip.Capacity + 1);
        // ToList keeps the first three as they stand now, even if the list changes its order after
        // a voyage.
        var ships = window.Items("lstShips").Cast<ShipModel>().Take(3).ToList();

        RowOf(window, ships[0]).Press("btnAction");
        player.Wait(seconds: 1);
        player.Picture("list-next-chosen");
        RowOf(window, ships[1]).Press("btnAction");

        Assert.Equal((ships[0].Capacity, 1, null), (ships[0].CapacityUsed, ships[1].CapacityUsed, ships[2].Cargo));
        Assert.Null(GameContext.VesselsModel.GetSendShipData());
    }

    [Fact]
    public void AShipThatIsUnloadedInTheListStaysUnderTheMouseAndLeavesWithTheNextClick()
    {
        using var player = Play(Port.WithoutShips().WithShip(Kettle).WithShip(Kettle).WithShip(Kettle));
        var source = GameContext.MapModel.GetLocations(ObjectType.Upgradeable).OfType<UpgradeableModel>().First();
        var fleet = ShipsInService.ToList();
        // Two of the three ships go out with 20 each and the third stays free, so the list will
        // hold both waiting loads and an idle ship.
        foreach (var ship in fleet.Take(2))
            new UpgradeableSendShipCommand(ship, source, 20, 1).Execute();
        WaitForDeliveries(player);
        var (place, window) = Open(player);
        // The point is taken once, from row 1; all later clicks fall there, whichever ship the row
        // then shows.
        var hand = Still(player, window.Row("lstShips", 1).Control("btnAction"));

        for (var click = 0; click < 4; click++)
        {
            player.TapOn(hand);
            player.Picture($"unload-and-send-{click}");
            player.Wait(seconds: 1);
        }

        // Four clicks make two unloadings and two sendings, so two of the three ships are bound
        // for the place and one has no goal. False sorts before true, which puts the idle one
        // first whoever she is.
        Assert.Equal([null, place, place], fleet.Select(static ship => ship.MapLocation).OrderBy(static goal => goal is not null));
    }

    [Fact]
    public void ADoubleClickSendsOneShipAndWhoeverSendsManyIsNotHeldUp()
    {
        using var player = Play(Port);
        var (_, window) = Open(player);
        var ships = window.Items("lstShips").Cast<ShipModel>().ToList();
        // Fixed at the first row, so that the second half of the double click falls on whatever
        // has come there by then.
        var send = Still(player, RowOf(window, ships[0]).Control("btnAction"));

        player.TapOn(send, times: 2);
        Assert.Equal(1, ships.Count(ShipActions.IsUnderWay));
        // Clicks a second apart count singly: the first brings the ships under way to two, the
        // next to three.
        for (var voyage = 2; voyage <= 3; voyage++)
        {
            player.Wait(seconds: 1);
            player.TapOn(send);
            Assert.Equal(voyage, ships.Count(ShipActions.IsUnderWay));
        }
    }

    [Fact]
    public void WhoeverGoesOnClickingAfterTheLastShipNeitherCallsHerBackNorPays()
    {
        using var player = Play(Port.WithoutShips().WithShip(Kettle));
        var (_, window) = Open(player);
        var (ship, gems) = (FreeShip, player.Amount(Material.Gem));
        // Without the confirmation a speed-up would be paid at once, so an unwanted click would
        // show in the gems.
        GameContext.GameSettings.GemConfirmation = false;
        var send = Still(player, RowOf(window, ship).Control("btnAction"));

        player.TapOn(send, times: 2);
        // A tap each second through the whole recall time; any of them that called her back would
        // leave her no longer under way.
        while (ShipActions.RecallSecondsLeft(ship) > 0)
        {
            player.Wait(seconds: 1);
            player.TapOn(send);
        }
        // One more tap just as the recall time has run out, when btnAction could already mean
        // paying.
        player.TapOn(send);

        Assert.Equal((true, gems), (ShipActions.IsUnderWay(ship), player.Amount(Material.Gem)));
    }

    [Fact]
    public void OneClickCallsAShipBackRightAfterSheHasLeftAlsoUnderAMouseThatRests()
    {
        using var player = Play(Port.WithoutShips().WithShip(Kettle));
        var (place, window) = Open(player);
        var ship = SendFromList(window);
        // The button is there only while she can be recalled, so its place is taken after she has
        // left.
        var recall = Still(player, RowOf(window, ship).Control("btnCancel"));
        player.TapOn(recall);
        Assert.Null(ship.Cargo);

        player.Wait(seconds: 1);
        // Sends her without a press in the list, so the mouse has not moved since the first recall
        // when the next tap comes.
        new ContractorErrand(place, olderFlow: false).For(ship).Send();
        player.TapOn(recall);
        Assert.Null(ship.Cargo);
    }

    [Fact]
    public void AShipThatCanGoIsChosenUnlessThePlayerWantsAnother()
    {
        const int AtticHatch = 1335, Teaspoon = 1;
        using var player = Play(City.AtLevel(28).WithOpen(ObjectType.Outpost, AtticHatch).WithoutShips().WithShip(Kettle).WithShip(Teaspoon));
        var (large, small) = (FreeShip, ShipsInService.MinBy(static ship => ship.Sailors)!);
        // Just enough for the small ship and set before the visit, so the window opens with a
        // choice between one that can go and one that lacks crew.
        SetSailors(small.Sailors);
        player.Visit(ObjectType.Outpost, AtticHatch);
        var window = player.In(UIView.OutpostSendShip2);
        Assert.True(RowOf(window, small).Sees("btnAction"));

        // The player's own choice has to outlast the second that follows, though the large ship
        // still lacks sailors; btnSail then lets her leave with fewer.
        RowOf(window, large).Press("btnSelect");
        player.Wait(seconds: 1);
        RowOf(window, large).Press("btnAction");
        player.In(UIView.BuySailors2).Press("btnSail");

        Assert.True(ShipActions.IsUnderWay(large));
    }

    [Fact]
    public void WhoeverBuysNoSailorsSendsTheFirstShipThatHasEnough()
    {
        const int AtticHatch = 1335, Teaspoon = 1;
        using var player = Play(City.AtLevel(28).WithOpen(ObjectType.Outpost, AtticHatch).WithoutShips().WithShip(Kettle).WithShip(Teaspoon));
        var (large, small) = (FreeShip, ShipsInService.MinBy(static ship => ship.Sailors)!);
        // One sailor short even for the smaller crew, so neither ship can go when the window
        // opens.
        SetSailors(small.Sailors - 1);
        player.Visit(ObjectType.Outpost, AtticHatch);
        var window = player.In(UIView.OutpostSendShip2);
        RowOf(window, large).Press("btnAction");
        player.In(UIView.BuySailors2).Press("btnClose");

        // Now the small ship has enough. Her row is given btnAction without a press on btnSelect,
        // so the list must have moved its choice to her by itself.
        SetSailors(small.Sailors);
        player.Wait(seconds: 0.2);
        player.Picture("list-after-no");
        RowOf(window, small).Press("btnAction");

        Assert.True(ShipActions.IsUnderWay(small));
    }

    [Fact]
    public void AShipChosenInTheListIsMeantForThatPlaceAndOneBroughtAlongForAll()
    {
        using var player = Play(Port);
        // A choice made in the list ends with the window.
        Open(player).Window.Row("lstShips", 1).Press("btnSelect");
        player.Escape();
        Assert.Null(GameContext.VesselsModel.GetSendShipData());

        // A ship brought to the map from outside stays chosen after the window closes. None has
        // been sent, so FreeShip still names the same one below.
        player.GoToMap(FreeShip);
        Open(player);
        player.Escape();
        Assert.Same(FreeShip, GameContext.VesselsModel.GetSendShipData()?.Ship);
    }

    [Fact]
    public void CaptainsRaiseTheLoadAndTheFilterTurnsTheOrderRound()
    {
        using var player = Play(Port
            .WithRow("captain_new", new { def_id = CargoCaptain, level = 3, tier = 1 })
            .WithRow("captain_new", new { def_id = CrewCaptain, level = 1, tier = 1 }));
        var (_, window) = Open(player);
        var ships = window.Items("lstShips").Cast<ShipModel>().ToList();
        var captain = GameContext.CaptainsNewModel.GetCaptain(CargoCaptain)!;
        // Each captain gets a ship of her own, so the first row shows the raised load alone.
        new AssignCaptainNewCommand(captain, ships[0]).Execute();
        new AssignCaptainNewCommand(GameContext.CaptainsNewModel.GetCaptain(CrewCaptain), ships[1]).Execute();
        player.Wait(seconds: 0.2);

        // The label begins with a real minus sign, not a hyphen. A capacity of 100 and a bonus of
        // 15, for example, would read −115.
        Assert.Equal($"−{ships[0].Capacity + captain.BonusAmount}", RowOf(window, ships[0]).TextOf("lblMaterialCost"));
        Assert.Contains("CAPTAIN", window.States);
        player.Picture("list-captains");

        window.Press("btnFilter");
        // The ship that led the list before the press must now be its last.
        Assert.Equal(ships[0], window.Items("lstShips")[^1]);
        player.Picture("list-weakest-first");
    }

    [Fact]
    public void AShipWithoutGoodsOrCrewStaysAndThePlayerIsToldWhy()
    {
        using var player = Play(Port);
        var (place, window) = Open(player);
        var ship = FreeShip;

        // Open has filled the stock, so it is emptied only here. The press then opens a notice
        // that names the missing goods.
        SetStock(place.MaterialId, 0);
        RowOf(window, ship).Press("btnAction");
        player.Picture("list-no-goods");
        Assert.Equal(player.Says(Material.NameLoc(place.MaterialId)!), player.In(UIView.BoardContractsRequirementsInfo).TextOf("lblName"), ignoreCase: true);
        player.Escape();

        // Goods are there again, if few, so this time only the crew holds her back, and the window
        // offers no btnSail.
        SetStock(place.MaterialId, 7);
        SetSailors(2);
        player.Wait(seconds: 2);
        player.Picture("list-no-crew");
        RowOf(window, ship).Press("btnAction");
        Assert.Equal((null, false), (ship.Cargo, player.In(UIView.BuySailors2).Sees("btnSail")));

        // Lets btnBuy pay without a further question, so the ship leaves on that one press.
        GameContext.GameSettings.GemConfirmation = false;
        player.In(UIView.BuySailors2).Press("btnBuy");
        // She takes the 7 that are there rather than a full load, and just the crew that the place
        // asks for.
        Assert.Equal((7, place.Sailors, 0), (ship.CapacityUsed, ship.SailorsUsed, player.Amount(place.MaterialId)));
    }

    [Fact]
    public void WithoutAShipThatIsLargeEnoughTheListLeadsToTheShipyard()
    {
        // The only ship is of a kind that DustyKey cannot use. Open is of no use here, since it
        // visits PearlReef.
        using var player = Play(City.AtLevel(28).WithOpen(ObjectType.Contractor, DustyKey).WithoutShips().WithShip(1));
        player.Visit(ObjectType.Contractor, DustyKey);
        player.Picture("list-no-ships");

        player.In(UIView.ContractorSendShip2).Press("btnNoUsableShips");

        Assert.True(player.Sees(ShipShopID.ShopShips));
    }

    [Fact]
    public void ShipsThatAreTooSmallDoNotVanishWithoutAWord()
    {
        const int Teaspoon = 1;
        using var player = Play(Port.WithoutShips().WithShip(Kettle).WithShip(Teaspoon).WithShip(Teaspoon));
        var (place, window) = Open(player);
        player.Picture("list-left-out");

        Assert.Single(window.Items("lstShips"));
        // Only the Kettle is listed; the 2 counts the Teaspoons left out, and the second sentence
        // names the crew they would need.
        Assert.Equal(player.Says("SEND_TOO_SMALL", 2) + " " + player.Says("SEND_NEEDS_CREW", place.Sailors), window.TextOf("lblLeftOut"));
        window.Press("btnLeftOut");
        Assert.True(player.Sees(ShipShopID.ShopShips));
    }

    [Fact]
    public void ASubscriberUnloadsAllShipsAtOnceAndOthersSeeTheOffer()
    {
        using var player = Play(WithLargeShips(Port).WithShip(Kettle).WithShip(Kettle));
        var subscription = GameContext.Subscription;
        // Different materials, so that what each source yields can be told apart in the stock.
        var sources = GameContext.MapModel.GetLocations(ObjectType.Upgradeable).OfType<UpgradeableModel>().DistinctBy(static source => source.MaterialId).Take(3).ToList();
        // Four voyages to three sources, the first one twice. FreeShip is asked anew each time and
        // passes over those already loaded, which leaves two of the six ships idle.
        foreach (var source in (UpgradeableModel[])[.. sources, sources[0]])
            new UpgradeableSendShipCommand(FreeShip, source, 20, 1).Execute();
        WaitForDeliveries(player);
        var (_, window) = Open(player);
        // Without a subscription the button opens the offer instead of unloading.
        window.Press("btnCollectAll");
        Assert.Equal("FREE", player.In(UIView.Subscription2).State);
        GameContext.UI.HideAll(UIView.Subscription2);

        subscription.SetActive(subscription.Avail!, GameContext.SynchronizedTime.Timestamp, subscription.Avail!.PricesNew![0]);
        subscription.DispatchUpdated();
        // Puts one ship on her way, so the list holds loads to collect, a voyage and an idle ship
        // together.
        SendFromList(window);
        player.Wheel(window.Control("lstShips"), -1);
        player.Wheel(window.Control("lstShips"), -1);
        player.Picture("list-mixed");
        Assert.True(player.Row<ShipModel>("lstShips", static ship => ShipActions.IsUnderWay(ship)).Sees("imgDestination"));
        // ConvertAll runs at once, so these are the amounts before collecting.
        var stock = sources.ConvertAll(source => player.Amount(source.MaterialId));
        window.Press("btnCollectAll");
        player.In(UIView.MinifleetCollectAll).Press("btnOk");

        // Each voyage brought 20: the first source had two, hence 40.
        Assert.Equal([40, 20, 20], sources.Select((source, i) => player.Amount(source.MaterialId) - stock[i]));
        // Nothing waits any more, and the ship still under way does not count, so a hint comes
        // instead of the window.
        window.Press("btnCollectAll");
        Assert.Equal((false, true), (player.Sees(UIView.MinifleetCollectAll), player.Sees(UIView.TextHint)));
    }

    [Fact]
    public void WhoeverUnloadsAllShipsAlsoUnloadsThoseThatAreTooSmallForThePlace()
    {
        const int Teaspoon = 1;
        using var player = Play(Port.WithoutShips().WithShip(Kettle).WithShip(Teaspoon));
        new SubscriptionActivateCommand(1, 1).Execute();
        var small = ShipsInService.MinBy(static ship => ship.Sailors)!;
        new UpgradeableSendShipCommand(small, GameContext.MapModel.GetLocations(ObjectType.Upgradeable).OfType<UpgradeableModel>().First(), 20, 1).Execute();
        WaitForDeliveries(player);
        player.TakePresents();
        var (_, window) = Open(player);
        // She is too small for PearlReef and missing from the list, yet the button below must
        // reach her load as well.
        Assert.DoesNotContain(small, window.Items("lstShips"));

        window.Press("btnCollectAll");

        Assert.Null(small.Cargo);
    }

    /// <summary>
    /// Visits PearlReef first, because only the place tells which material it takes, then sets that
    /// stock to 5000 and gives the window a moment to follow. Stories that want another amount must
    /// set it after this call.
    /// </summary>
    private static (ContractorModel Place, ViewOnScreen Window) Open(GamePlayer player)
    {
        var place = (ContractorModel)player.Visit(ObjectType.Contractor, PearlReef);
        SetStock(place.MaterialId, 5000);
        player.Wait(seconds: 0.2);
        return (place, player.In(UIView.ContractorSendShip2));
    }

    /// <summary>The place where it lies now, whatever comes there later.</summary>
    private static Spot Still(GamePlayer player, ScreenPart control) => player.At(control.Place.X, control.Place.Y);
}
