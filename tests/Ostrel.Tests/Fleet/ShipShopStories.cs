/*
 * Plays the ship shop on screen, from the offers and their details to the player's own ships, and
 * checks both what the windows show and what the fleet and stock then hold. A story builds a city
 * with Rich, starts it with Play, opens the shop, presses controls by name through Offer or Owned,
 * and compares texts, states, OwnShips and material amounts. Windows, fleet and stock read the one
 * running game, so a test may change the models directly while a window is open and expect the
 * window to follow. Many stories run twice, because the newer shop shows details in a window of
 * their own while the older shows them inside the shop.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class ShipShopStories : ShipStory
{
    /// <summary>
    /// At level 12 the shop opens on page 2, counted from 0. FatPigeon asks for level 14, so her
    /// card shows that level, and pressing her disabled button repeats the same text as a hint.
    /// </summary>
    [Fact]
    public void ACardSellsItsShipUntilItIsSoldOut()
    {
        using var player = Play(Rich(level: 12).With(Material.Wood, 300));
        var shop = OpenShop(player);
        player.Picture("shop");
        Assert.Equal(2, shop.Control("lstShopShips").As<ListControl>().Page);
        Assert.Equal(player.Says("SPSS010", 14), Offer(shop, FatPigeon).TextOf("lblLevel"));
        Assert.False(Offer(shop, AuntEdna).Sees("btnBuy"));
        Offer(shop, FatPigeon).Press("btnBuyDisabled");
        Assert.Equal(player.Says("SPSS010", 14), player.In(UIView.TextHint).TextOf("lblText"));

        var card = Offer(shop, WetSock);
        // Offers lie in the order of their ids here, so id 3 is found at index 2. The price is
        // read before buying, because the sum at the end needs the amount for one ship.
        var coins = ((ShipDTO)shop.Items("lstShopShips")[WetSock - 1]!).MaterialPrice[0].Amount;
        // Three purchases empty the stock of this ship. In the first two rounds a second press
        // follows half a second after the first and must not buy again: the count still reads 1/3,
        // then 2/3. The last round leaves that press out, as the buy button is gone by 3/3.
        for (var i = 0; i < 3; i++)
        {
            card.Press("btnBuy");
            player.Wait(seconds: 0.5);
            player.Picture("shop-bought");
            if (i < 2)
                card.Press("btnBuy");
            Assert.Equal($"{i + 1}/3", card.TextOf("lblAmount"));
            // The card needs this pause before it sells again; without it the next round's first
            // press would count as one more hasty press and the amount would lag behind.
            player.Wait(seconds: 2);
        }
        player.Picture("shop-sold-out");

        Assert.Equal(("3/3", player.Says("SPSS009"), false), (card.TextOf("lblAmount"), card.TextOf("lblLevel"), card.Sees("btnBuy")));
        // Four ships are Teaspoon from Rich plus the three bought. The coins show that the hasty
        // presses cost nothing either: exactly three prices are missing from Plenty.
        Assert.Equal((4, "4", Plenty - (3.0 * coins)), (OwnShips.Count, shop.TextOf("lblShips"), player.Amount(Material.Coin)));
    }

    /// <summary>
    /// A full harbour does not forbid the purchase. The card shows the berth note and its button
    /// changes to the text for a ship that goes into store, and the details repeat the note before
    /// any money is spent.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AShipForWhichThereIsNoBerthSaysSoBeforeSheIsBought(bool newer)
    {
        using var player = Play(Rich(newer: newer).WithEveryBerthTaken());
        var shop = OpenShop(player);
        player.Picture($"shop-no-berth-{newer}");
        Assert.True(Offer(shop, AuntEdna).Sees("grpNoBerth"));
        Assert.Equal(player.Says("SHIP_BUY_STORED"), Offer(shop, AuntEdna).TextOf("btnBuy"));
        Offer(shop, AuntEdna).Press("btnDetails");
        player.Picture($"details-no-berth-{newer}");
        Assert.True((newer ? player.In(UIView.ShopShipDetail2) : shop).Sees("grpNoBerth"));
    }

    /// <summary>
    /// Levels 12 and 13 stand on either side of the shipyard's last gain in berths: the tooltip
    /// promises more at 12 and must be silent at 13.
    /// </summary>
    [Theory]
    [InlineData(12)]
    [InlineData(13)]
    public void OnlyAShipyardThatCanGrowPromisesMoreBerths(int level)
    {
        const int Shipyard = 2;
        using var player = Play(City.AtLevel(41).WithBuilding(Shipyard, level));
        var shop = OpenShop(player);
        // The tooltip comes from hovering over the amount, so the pointer has to rest there before
        // its label can be looked up.
        player.Hover(shop.Control("lblAmount"));
        player.Wait(seconds: 1);
        player.Picture($"berths-{level}");

        Assert.Equal(level == 12, shop.Controller.View.Find<NestedView>("tooltipAnchor")!.Find<Label>("lblMoreBerths")!.Visible);
    }

    /// <summary>
    /// Follows one ship from purchase with a full harbour, through the depot, to service once a
    /// berth is free.
    /// </summary>
    [Fact]
    public void AShipBoughtForTheDepotWaitsThereForAFreeBerth()
    {
        using var player = Play(Rich().WithEveryBerthTaken());
        var shop = OpenShop(player);
        Offer(shop, AuntEdna).Press("btnBuy");
        Assert.Equal(player.Says("SHIP_BOUGHT_STORED"), Offer(shop, AuntEdna).TextOf("lblBought"));
        player.Picture("shop-bought-for-depot");
        Assert.Equal("1", shop.TextOf("lblInfoMyShips"));

        // Sending away a ship that takes one berth frees exactly the one that the bought ship
        // needs.
        new SendShipToDepotCommand(OwnShips.First(static ship => ship.SlotUsage == 1)).Execute();
        shop.Press("btnClose");
        // This way of opening must lead straight to the ship that can now be used. Depot ships are
        // listed behind those in service, hence a page above 0.
        ShipShop.OpenForFreeBerth();
        player.Picture("my-ships-free-berth");
        Assert.True(shop.Control("lstMyShips").As<ListControl>().Page > 0);
        // Changing tabs and coming back must forget that jump, so the list starts at page 0 again.
        shop.Press("btnShips");
        shop.Press("btnMyShips");
        Assert.Equal(0, shop.Control("lstMyShips").As<ListControl>().Page);
        // New ships are added at the end of the fleet, so the last one is the ship just bought.
        var bought = OwnShips[^1];
        Owned(shop, bought).Press("btnUse");
        Assert.Equal((true, false), (bought.IsActive, shop.IsOpen));
    }

    /// <summary>
    /// After buying, the card tells whether the new ship serves at once or went into the depot. An
    /// older ship of the same kind lying in the depot must not be mistaken for her, which a search
    /// by kind alone could do.
    /// </summary>
    [Fact]
    public void AShipBoughtForAFreeBerthIsNotTakenForHerSisterInTheDepot()
    {
        using var player = Play(Rich().WithShip(AuntEdna));
        var sister = OwnShips[1];
        // The sister sails and is called back, and the minute's wait lets her come home; a ship
        // that is still out cannot go to the depot.
        new UpgradeableSendShipCommand(sister, (UpgradeableModel)GameContext.MapModel.GetLocations(ObjectType.Upgradeable)[0], sister.Capacity, 1).Execute();
        new CancelShipCommand(sister).Execute();
        player.Wait(minutes: 1);
        new SendShipToDepotCommand(sister).Execute();

        var shop = OpenShop(player);
        Offer(shop, AuntEdna).Press("btnBuy");
        Assert.Equal(player.Says("SHIP_BOUGHT"), Offer(shop, AuntEdna).TextOf("lblBought"));
    }

    /// <summary>
    /// Buys one ship but asks to be shown another, so that the camera cannot land on the right one
    /// merely because it was the newest. Closing the shop after a second purchase must then lead to
    /// that purchase.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ShowLeadsToTheShipThatIsShownAndClosingTheShopToTheOneJustBought(bool newer)
    {
        using var player = Play(Rich(newer: newer).WithShip(FatPigeon));
        var shop = OpenShop(player);
        Offer(shop, AuntEdna).Press("btnBuy");
        player.Wait(seconds: 2);
        shop.Press("btnMyShips");
        Owned(shop, OwnShips.Single(static ship => ship.DefId == FatPigeon)).Press("btnDetails");
        (newer ? player.In(UIView.ShopMyShipDetail2) : shop).Press("btnView");
        Assert.Equal(FatPigeon, InView().DefId);

        Offer(OpenShop(player), WetSock).Press("btnBuy");
        player.Wait(seconds: 2);
        shop.Press("btnClose");
        Assert.Equal(WetSock, InView().DefId);

        ShipModel InView()
        {
            // The camera needs time to travel. The ship in view is the one with the smallest
            // straight distance between her position and the camera, so no exact coordinates are
            // expected.
            player.Wait(seconds: 2);
            var city = GameContext.CityScreen!;
            return OwnShips.MinBy(ship => double.Hypot(ship.IsoX - city.CameraX, ship.IsoY - city.CameraY))!;
        }
    }

    /// <summary>
    /// With a single berth free, AuntEdna fits and carries no note, while FatPigeon needs two and
    /// is one short. Card and details word this with different texts but the same numbers, 2 and 1.
    /// </summary>
    [Fact]
    public void ALargeShipSaysHowManyBerthsSheLacks()
    {
        using var player = Play(Rich().WithEveryBerthTaken());
        new SendShipToDepotCommand(OwnShips.First(static ship => ship.SlotUsage == 1)).Execute();
        var shop = OpenShop(player);
        player.Picture("shop-one-berth");

        Assert.False(Offer(shop, AuntEdna).Sees("grpNoBerth"));
        Assert.Equal(player.Says("SHIP_BERTHS_SHORT", 2, 1), Offer(shop, FatPigeon).TextOf("lblNoBerth"));
        Offer(shop, FatPigeon).Press("btnDetails");
        player.Picture("details-one-berth");
        Assert.Equal(player.Says("SHIP_SHORT_BERTH", 2, 1), player.In(UIView.ShopShipDetail2).TextOf("lblBerthNote"));
    }

    /// <summary>
    /// The gem question stays open while the game behind it changes, so it has to remember its ship
    /// and still check the stock when it is answered.
    /// </summary>
    [Fact]
    public void AConfirmationBuysTheShipThatWasTappedOrNothing()
    {
        using var player = Play(Rich());
        var shop = OpenShop(player);
        Offer(shop, SundayBest).Press("btnGemBuy");
        // Turning the page after the press puts other cards on screen. The answer must still buy
        // SundayBest, whose price takes the gems from 1000 to 820.
        shop.Control("lstShopShips").As<ListControl>().Page = 0;
        player.PayGems();
        Assert.Equal((SundayBest, 820), (OwnShips[^1].DefId, player.Amount(Material.Gem)));

        Offer(shop, SundayBest).Press("btnGemBuy");
        // Two more of her arrive behind the open question, which makes three with the one bought
        // before. Saying yes now buys nothing: Teaspoon and those three give 4 ships, and the gems
        // stay at 820.
        for (var i = 0; i < 2; i++)
            GameContext.VesselsModel.AddShip(SundayBest, SourceType.Shop);
        player.PayGems();
        Assert.Equal((4, 820), (OwnShips.Count, player.Amount(Material.Gem)));
    }

    /// <summary>
    /// The first row is the one that sells. The next three each spoil one condition: no wood, three
    /// already owned, no shipyard. The others name ships that the rule refuses even with full
    /// stores; FatPigeon, for one, asks for level 14 and the city has 12.
    /// </summary>
    [Theory]
    [InlineData(WetSock, 0, Plenty, true, true)]
    [InlineData(WetSock, 0, 0, true, false)]
    [InlineData(WetSock, 3, Plenty, true, false)]
    [InlineData(WetSock, 0, Plenty, false, false)]
    [InlineData(SundayBest, 0, Plenty, true, false)]
    [InlineData(FatPigeon, 0, Plenty, true, false)]
    [InlineData(22, 0, Plenty, true, false)]
    public void NothingIsBoughtForMaterialsThatTheRuleRefuses(int defId, int owned, int wood, bool hasShipyard, bool sold)
    {
        var city = Rich(level: 12).With(Material.Wood, wood);
        using var player = Play(hasShipyard ? city : city.WithoutBuilding(2));
        // The rule is called directly with an offer built from the definition, so it has to refuse
        // by itself and cannot lean on a hidden or disabled button.
        var offer = new ShipDTO(GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, defId)!);
        for (var i = 0; i < owned; i++)
            GameContext.VesselsModel.AddShip(defId, SourceType.Shop);

        Assert.Equal(sold, ShipOfferRules.BuyForMaterials(offer));
        // Counts Teaspoon, the ships added beforehand and one more if sold. With the second value
        // it shows that a refusal takes no coins: with WetSock and 3 owned the result is (4,
        // false).
        Assert.Equal((1 + owned + (sold ? 1 : 0), sold), (OwnShips.Count, player.Amount(Material.Coin) < Plenty));
    }

    [Fact]
    public void ABoughtShipStaysBoughtWhateverTheStockDoes()
    {
        using var player = Play(Rich());
        Offer(OpenShop(player), FatPigeon).Press("btnDetails");
        var details = player.In(UIView.ShopShipDetail2);
        player.Picture("details");
        details.Press("btnBuy");
        // Any change of stock makes the open window look at its offer again. It must keep showing
        // the bought ship and not fall back to selling her sister, though 1/2 says that one is
        // left.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Coin, 5);

        Assert.Equal(("BOUGHT_UPGRADE", "1/2"), (details.State, details.TextOf("lblAmount")));
        Assert.Contains("SHIP_AS_MODEL", details.States);
        details.Press("btnUpgrade");
        // The upgrade window must receive the very ship that was bought, not just one of the same
        // kind.
        Assert.Same(OwnShips[^1], player.In(UIView.ShipUpgradeMenu2).Controller.Data);
    }

    /// <summary>
    /// Ships in service come before those in the depot, and the chosen order applies within each
    /// group. Pressing capacity turns its descending order round, so 11, 3, 1 becomes 1, 3, 11, and
    /// the depot's 8, 2 becomes 2, 8. Pressing crew starts a descending order by crew and switches
    /// the capacity mark off.
    /// </summary>
    [Fact]
    public void ThePlayerSortsAndFiltersHisOwnShips()
    {
        using var player = Play(Rich().WithShip(FatPigeon).WithShip(WetSock).WithShip(AuntEdna, inDepot: true).WithShip(2, inDepot: true));
        var shop = OpenShop(player, "btnMyShips");
        Assert.Equal([FatPigeon, WetSock, Teaspoon, AuntEdna, 2], Shown());
        shop.Press("btnCapacity");
        Assert.Equal([Teaspoon, WetSock, FatPigeon, 2, AuntEdna], Shown());
        shop.Press("btnCrew");
        Assert.Equal([FatPigeon, WetSock, Teaspoon, AuntEdna, 2], Shown());
        Assert.Superset(new HashSet<string> { "CAPACITY_OFF", "CREW_DESCENDING" }, shop.States.ToHashSet());

        shop.Press("btnSlots");
        // Escape closes the innermost thing first: the open choice of berths goes and the shop
        // stays.
        player.Escape();
        Assert.Equal((true, false), (shop.IsOpen, shop.Sees("lstSlots")));
        shop.Press("btnSlots");
        player.Wait(seconds: 1);
        player.Picture("my-ships");
        Assert.Equal([1, 2, 0], shop.Items("lstSlots"));
        // Row 1 is the second entry, whose value is 2. FatPigeon is the one ship here that takes
        // two berths, so she alone remains.
        shop.Row("lstSlots", 1).Press("btnSlot");
        Assert.Equal([FatPigeon], Shown());
        Assert.Equal(("2", false), (shop.TextOf("lblSlots"), shop.Sees("lstSlots")));

        // The lent ship is in the list as well; she is left out so that the expected ids name the
        // player's own ships.
        IEnumerable<int> Shown() => shop.Items("lstMyShips").Cast<ShipModel>().Where(static ship => !ship.IsSubscription).Select(static ship => ship.DefId);
    }

    /// <summary>
    /// Leads from a full fleet to an exchange: the stronger ship cannot be used, the weakest is
    /// marked in her menu and sent to the depot, and the shop then opens for the stronger one.
    /// </summary>
    [Fact]
    public void TheWeakestShipOfAFullFleetMakesRoomForAStrongerOne()
    {
        using var player = Play(Rich().WithEveryBerthTaken().WithShip(AuntEdna, inDepot: true));
        var (weak, strong) = (GameContext.VesselsModel.GetWeakestActiveShip(1)!, OwnShips.Single(static ship => !ship.IsActive));
        var shop = OpenShop(player, "btnMyShips");
        Owned(shop, strong).Press("btnDetails");
        Assert.Equal(("FLEET_FULL", false), (player.In(UIView.ShopMyShipDetail2).State, player.Sees("btnUse")));
        // One escape closes the details and the second the shop, so that the weak ship can be
        // tapped in the harbour.
        player.Escape();
        player.Escape();

        var menu = OpenMenu(player, weak);
        player.Picture("menu-weakest");
        menu.Press("btnDepotMarked");
        // The marked button also opens the shop with its filter set to the single berth that has
        // become free.
        Assert.Equal((ShipState.Idle, "1"), (weak.State, shop.TextOf("lblSlots")));
        Owned(shop, strong).Press("btnDetailsFull");
        player.In(UIView.ShopMyShipDetail2).Press("btnUse");

        Assert.True(strong.IsActive);
        Assert.False(shop.IsOpen || player.Sees(UIView.ShopMyShipDetail2));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EveryShipOfTheLargestFleetIsSeenAndOneThatWaitsForABerthSaysSo(bool overfull)
    {
        // Three of each kind join Teaspoon: kinds 3 to 5 give 10 ships that fit, kinds 3 to 7 give
        // 16, more than there are berths. Putting all of those in service leaves some pending.
        var city = Enumerable.Range(WetSock, overfull ? 5 : 3).SelectMany(static kind => Enumerable.Repeat(kind, 3)).Aggregate(Rich(level: 41), static (city, kind) => city.WithShip(kind));
        using var player = Play(overfull ? city.WithEveryShipInService() : city);
        if (!overfull)
        {
            Offer(OpenShop(player), AuntEdna).Press("btnBuy");
            player.Escape();
            player.Wait(seconds: 5);
            player.Picture("fleet-in-port");
            // Five seconds let the new ship settle as well; after that no ship in service may be
            // anywhere but at the docks.
            Assert.All(OwnShips.Where(static ship => ship.IsActive), static ship => Assert.Equal(ShipState.AtDocks, ship.State));
            return;
        }
        // A pending ship has no place in the harbour that the camera could go to, so showing her
        // gives a hint and leaves the shop open.
        var shop = OpenShop(player, "btnMyShips");
        Owned(shop, OwnShips.First(static ship => ship.State == ShipState.Pending)).Press("btnDetails");
        player.In(UIView.ShopMyShipDetail2).Press("btnView");
        player.Picture("ship-waits");

        Assert.Equal((true, true), (player.Sees(UIView.TextHint), shop.IsOpen));
    }

    /// <summary>
    /// Sends an idle ship to the depot and checks that the same step is refused, with a reason, for
    /// one that is under way.
    /// </summary>
    [Fact]
    public void AShipGoesToTheDepotFromItsDetailsButNotWhileItIsAtSea()
    {
        using var player = Play(Rich().WithShip(WetSock));
        var (away, idle) = (OwnShips[0], OwnShips[1]);
        var place = (UpgradeableModel)GameContext.MapModel.GetLocations(ObjectType.Upgradeable)[0];
        ShipShop.Open(ShopShipsState.MyShips);
        var (shop, details) = (player.In(UIView.ShopShips2), player.In(UIView.ShopMyShipDetail2));
        Owned(shop, idle).Press("btnDetails");
        details.Press("btnToDocks");
        // The button to use her again wakes up only after a short pause, so a double click cannot
        // undo the step just taken.
        Assert.False(details.CanPress("btnUse"));
        player.Wait(seconds: 2);
        Assert.True(details.CanPress("btnUse"));
        player.Escape();
        // The list keeps its order while it is open. Sorted anew, the ship now in the depot would
        // come last; instead she holds her place and can be put back into service from there.
        Assert.Equal([GameContext.VesselsModel.GetSubscriptionShip(), idle, away], shop.Items("lstMyShips"));
        Assert.True(Owned(shop, idle).CanPress("btnUse"));

        new UpgradeableSendShipCommand(away, place, away.Capacity, 1).Execute();
        Owned(shop, away).Press("btnDetails");
        Assert.False(details.CanPress("btnToDocks"));
        // The disabled button cannot be pressed by name, so the tap goes to its place on screen,
        // where it must still explain the refusal.
        var grey = details.Control("btnToDocks").Place;
        player.TapOn(player.At(grey.X, grey.Y));
        Assert.Equal(player.Says("SHIP_STILL_OUT"), player.In(UIView.TextHint).TextOf("lblText"));
        player.Picture("depot-refused");
        // Of two windows only the one in front can be closed.
        Assert.Equal((0, 1), (shop.Control("btnClose").As<Button>().Alpha, details.Control("btnClose").As<Button>().Alpha));
        details.Press("btnView");

        Assert.Equal((true, false, true), (away.IsFocusedIn, shop.IsOpen, player.Sees(GameContext.PlayerModel.FleetID)));
    }

    /// <summary>
    /// Day 23 lies in the snow festival, whose ships carry event id 4. On day 4 no event runs, so
    /// asking for the events tab must give the usual title and offers instead of an empty list.
    /// </summary>
    [Theory]
    [InlineData(true, 23, "EVT_SNOW")]
    [InlineData(false, 23, "EVT_SNOW")]
    [InlineData(true, 4, "SPSS002")]
    public void TheEventsTabShowsItsShipsAndWithoutAnyTheUsualOnes(bool newer, int day, string title)
    {
        using var player = Play(Rich(newer: newer).OnDay(day));
        ShipShop.Open(ShopShipsState.EventShips);
        var shop = player.In(ShipShopID.ShopShips);
        player.Picture($"shop-event-{newer}-{day}");

        Assert.Equal((player.Says(title), day == 23), (shop.TextOf("lblTitle"), shop.Sees("btnEvent")));
        Assert.Equal(day == 23, shop.Items("lstShopShips").Cast<ShipDTO>().All(static ship => ship.Definition.EventId == 4));
    }

    /// <summary>
    /// Hour 23.9 is six minutes before midnight, so the wait of eight minutes passes the end of the
    /// event. The newer details window must close; the older details are part of the shop, which
    /// stays open and goes back to its list.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheDetailsOfAShipLastAsLongAsHerEvent(bool newer)
    {
        using var player = Play(Rich(level: 20, newer: newer).OnLastDayOf(Festival.Harvest, hour: 23.9));
        var shop = OpenShop(player);
        player.In(ShipShopID.ShopShips).Press("btnEvent");
        Offer(shop, Pumpkin).Press("btnDetails");
        var details = newer ? player.In(UIView.ShopShipDetail2) : shop;
        Assert.True(details.Sees("btnBuy"));

        player.Wait(minutes: 8);

        Assert.Equal((!newer, player.Says("SPSS002")), (details.IsOpen, shop.TextOf("lblTitle")));
        Assert.True(shop.Sees("lstShopShips"));
    }

    /// <summary>
    /// The end of an event takes ships out of the list that the older details step through. The
    /// details must hold on to their ship and not to a position in that list.
    /// </summary>
    [Fact]
    public void TheClassicDetailsStayWithTheirShipWhenAnEventEnds()
    {
        using var player = Play(Rich(level: 20, newer: false).OnLastDayOf(Festival.Harvest, hour: 23.9));
        var shop = OpenShop(player);
        Offer(shop, FatPigeon).Press("btnDetails");
        shop.Press("btnNext");
        player.Wait(seconds: 1);
        var shown = shop.TextOf("lblShipName");

        player.Wait(minutes: 8);

        Assert.Equal(shown, shop.TextOf("lblShipName"));
    }

    /// <summary>
    /// The subscription's ship can be looked at but not bought, upgraded or stored. Her one button
    /// closes shop and details and opens the subscription window.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheLentShipIsOnlyOnShowAndLeadsToTheSubscription(bool newer)
    {
        using var player = Play(Rich(newer: newer).OnDay(23));
        var lent = GameContext.VesselsModel.GetSubscriptionShip()!;
        var shop = OpenShop(player);
        var card = shop.Row<ShipDTO>("lstShopShips", static ship => ship.IsSubscription);
        Assert.False(card.Sees("btnBuy"));
        Assert.Equal(UIText.Of(lent.Capacity), card.TextOf("lblCapacityNumber"));
        player.Picture($"shop-lent-{newer}");
        shop.Press("btnMyShips");
        Owned(shop, lent).Press("btnDetails");
        var details = newer ? player.In(UIView.ShopMyShipDetail2) : shop;
        // She takes none of the berths that the shipyard counts.
        Assert.False(card.Sees("lblSlotUsageNumber") || details.Sees("lblSlotUsage"));
        Assert.False(details.Sees("btnUpgrade") || ShipActions.CanUpgrade(lent) || ShipActions.CanGoToDepot(lent));

        details.Press("btnSubscribe");

        Assert.Equal((false, false, true), (shop.IsOpen, details.IsOpen, player.Sees(UIView.Subscription2)));
    }

    /// <summary>
    /// Opened at ship 4 and moved on to 5, the details must go back to the page of the ship seen
    /// last, not of the one first pressed. The events button is hidden during the details and has
    /// to return with the list.
    /// </summary>
    [Fact]
    public void TheClassicShopComesBackToThePageOfTheLastDetails()
    {
        using var player = Play(Rich(newer: false).OnDay(23));
        var shop = OpenShop(player);
        Offer(shop, 4).Press("btnDetails");
        Assert.False(shop.Sees("btnEvent"));
        shop.Press("btnNext");
        player.Wait(seconds: 1);
        Assert.Equal(player.Says("SHIP_05"), shop.TextOf("lblShipName"));
        shop.Press("btnBack");

        Assert.Equal((1, true), (shop.Control("lstShopShips").As<ListControl>().Page, shop.Sees("btnEvent")));
    }
}
