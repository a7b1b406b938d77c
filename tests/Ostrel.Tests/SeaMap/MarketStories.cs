/*
 * Trades at the marketplaces through the older and the newer window, from choosing goods to the
 * cargo that comes back. ViewOf and Give hide the differences between the two windows, so most
 * stories can be read as one flow. The stories change stock, sailors or the clock while a window
 * is open and then read its state, which has to follow by itself. The short waits before such
 * checks give the window time to do so.
 */
namespace Ostrel.Tests;

public sealed class MarketStories : TradingStory
{
    private const int SaturdayMarket = 1, JumbleSale = 2, Gingerbread = 46, Wheat = 42;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void StoneIsTradedForWoodAndTheMarketRemembersTheTrade(bool older)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)).With(Material.Stone, 400), older));
        var market = (MarketplaceModel)player.PlaceOf(ObjectType.Marketplace, SaturdayMarket);

        var ship = Send(player, market, ViewOf(older), window =>
        {
            Give(window, Material.Stone, older);
            window.Row<MarketplaceOutputDefinition>(older ? "lstProfit" : "lstOutput", static trade => trade.OutputId == Material.Wood).Press("btnMaterial");
            player.Picture(older ? "market-older" : "market");
        });
        // One stone goes for each unit of the hold, and it leaves the stock at sending, not at
        // arrival.
        Assert.Equal(400 - ship.Capacity, player.Amount(Material.Stone));
        var window = Open(player, market, ViewOf(older));
        // One stone brings two wood. The older window shows that rate as a plain 2, while the
        // newer one has a ship selected and multiplies it by her capacity.
        Assert.Equal(older ? ("INFO", 2) : ("SELECTED_SHIP", 2 * FreeShip.Capacity), (window.State, Number(window.TextOf(older ? "lblProfitNumber" : "lblProfit"))));
        WaitForDeliveries(player);

        // The wood is still aboard after the delivery, so the cargo is read and not the player's
        // stock.
        Assert.Equal((Material.Wood, 2 * ship.Capacity), (ship.Cargo!.OutputId, ship.Cargo.MaterialAmount));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LockedGoodsAreExplainedOnATapAndAtOpeningButNotWhenTheyRunOut(bool older)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(14)).WithOpen(ObjectType.Contractor, 660).WithDone(ObjectType.Outpost, 1335).With(Gingerbread, 5), older));
        var info = older ? UIView.MarketplaceMaterialInfo : UIView.MarketplaceMaterialInfo2;
        var market = player.PlaceOf(ObjectType.Marketplace, JumbleSale);
        var window = Open(player, market, ViewOf(older), FreeShip);
        Give(window, Gingerbread, older);

        // The goods run out while they are chosen. The window falls back to its list silently; the
        // explanation comes with the next tap on them, and again when the market is opened without
        // any.
        SetStock(Gingerbread, 0);
        player.Wait(seconds: 1);
        Assert.Equal(("default", false), (window.State, player.Sees(info)));
        Give(window, Gingerbread, older);
        player.In(info).Press("btnOk");
        Assert.Equal("default", window.State);
        player.Escape();
        Open(player, market, ViewOf(older));

        Assert.True(player.Sees(info));
    }

    [Fact]
    public void TheLastGoodsLeaveAndTheListComesBack()
    {
        using var player = Play(Roomy(City.AtLevel(12)).With(Material.Stone, 9));
        var window = Open(player, player.PlaceOf(ObjectType.Marketplace, SaturdayMarket), UIView.MarketplaceSendShip2);
        Give(window, Material.Fish, older: false);
        // Escape gives up the chosen fish but keeps the window, which is used again for the stone.
        player.Escape();
        Give(window, Material.Stone, older: false);

        // All nine stones leave, so nothing chosen is left to show and the window returns to its
        // default list.
        Assert.Equal(9, SendFromList(window).TradeAmount);

        Assert.Equal("default", window.State);
    }

    [Fact]
    public void TheOlderMarketSaysWhatIsMissingAndDescribesItsTrade()
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)).With(Material.Stone, 9), older: true));
        var window = Open(player, player.PlaceOf(ObjectType.Marketplace, SaturdayMarket), UIView.MarketplaceSendShip, FreeShip);
        Give(window, Material.Stone, older: true);
        window.Press("btnInfo");
        player.Wait(seconds: 1);
        player.Picture("market-description");
        Assert.Equal(player.Says("LOC_MARKET_D"), window.TextOf("lblInfo"));
        player.TapOn(window.Control("btnInfo"));
        player.Wait(seconds: 1);
        Give(window, Material.Stone, older: true);
        Assert.False(window.Sees("grpInfo"));

        // Stone and sailors are set under the open window. Lacking both has its own state, and a
        // single stone with 50 sailors is enough to send.
        foreach (var (stone, sailors, state) in new[] { (9, 0, "BUY_SAILORS"), (0, 0, "MISSING_MATERIAL_SAILOR"), (0, 50, "MISSING_MATERIAL"), (1, 50, "SEND") })
        {
            SetStock(Material.Stone, stone);
            SetSailors(sailors);
            player.Wait(seconds: 0.1);
            Assert.Equal((state, state == "SEND"), (window.State, window.Sees("btnSend")));
        }
    }

    /// <summary>
    /// The three stocks stand for a hold filled in part, an empty one and a full one. With 400
    /// stones the captain hired for capacity also shows his picture, which the other two cases must
    /// not do.
    /// </summary>
    [Theory]
    [InlineData(9, 0xEC3F51)]
    [InlineData(0, 0xFFFFFF)]
    [InlineData(400, 0xF9CF01)]
    public void TheAmountsColourSaysHowFullTheHoldIs(int stone, int colour)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)).With(Material.Stone, stone), older: true));
        Hire(CaptainDefinition.CapacityFlat);
        var window = Open(player, player.PlaceOf(ObjectType.Marketplace, SaturdayMarket), UIView.MarketplaceSendShip, FreeShip);

        Give(window, Material.Stone, older: true);
        player.Picture($"market-hold-{stone}");

        // The row in the list and the window must promise the same profit; the row puts a plus
        // before it.
        Assert.Equal("+" + window.TextOf("lblProfitNumber"), window.Row("lstProfit", 0).TextOf("lblProfitNumber"));
        Assert.Equal(colour, window.Control("lblMaterialNumber").As<IHaveText>().TextColor);
        Assert.Equal(stone == 400, window.Row<MaterialVO>("lstMaterials", static input => input.Id == Material.Stone).Sees("imgCaptain"));
    }

    [Fact]
    public void AnEventsTradeComesFirstAndEndsWithItsEvent()
    {
        using var player = Play(Roomy(City.AtLevel(12)).With(Wheat, 0).OnLastDayOf(Festival.Harvest, hour: 23.9));
        var market = (MarketplaceModel)player.PlaceOf(ObjectType.Marketplace, SaturdayMarket);
        var window = Open(player, market, UIView.MarketplaceSendShip2);
        // The event's wheat leads the list even though the player has none.
        Assert.Equal(Wheat, ((MaterialVO)window.Items("lstInput")[0]!).Id);
        Give(window, Wheat, older: false);

        // From 23:54 this passes the end of the festival while its wheat is chosen. The choice has
        // to be dropped as well as the row, or a trade that no longer exists could still be sent.
        player.Wait(minutes: 10);

        Assert.Equal(("default", null), (window.State, market.SelectedOutput));
        Assert.DoesNotContain(window.Items("lstInput"), static input => input is MaterialVO { Id: Wheat });
    }

    private static UIView ViewOf(bool older) => older ? UIView.MarketplaceSendShip : UIView.MarketplaceSendShip2;

    /// <summary>
    /// Finds the row by material id, because the order of the list changes with stock and events.
    /// </summary>
    private static void Give(ScreenPart window, int material, bool older) =>
        window.Row<MaterialVO>(older ? "lstMaterials" : "lstInput", input => input.Id == material).Press("btnMaterial");
}
