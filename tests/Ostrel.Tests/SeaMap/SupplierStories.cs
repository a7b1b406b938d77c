/*
 * Fetches goods from suppliers, where the player first chooses a crate from lstCommodities and
 * then a ship. The tests cover locked crates, a storehouse that is full, fills up or is missing,
 * and goods still being made in a workshop. Where the two windows differ, a flag picks the view
 * and the expected result.
 */
namespace Ostrel.Tests;

public sealed class SupplierStories : TradingStory
{
    /// <summary>
    /// Ids of different kinds stand side by side: two suppliers, a material and two buildings.
    /// PicnicBasket and Sawmill may therefore both be 3.
    /// </summary>
    private const int CoffeeCove = 1, PicnicBasket = 3, Wheat = 42, Sawmill = 3, Storehouse = 8;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheChosenCrateIsFetchedAndALockedOneIsNot(bool older)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(20)).WithDone(ObjectType.Outpost, 1336), older));
        var view = older ? UIView.SupplierSendShip : UIView.SupplierSendShip2;
        var basket = player.PlaceOf(ObjectType.Supplier, PicnicBasket);

        // Send runs this callback before the ship leaves, so the crate chosen last, at index 1, is
        // the one she fetches.
        var ship = Send(player, basket, view, window =>
        {
            Choose(window, "lstCommodities", 2);
            player.Picture(older ? "supplier-locked-older" : "supplier-locked");
            // A locked crate takes away the means to send in both windows; only the newer one also
            // shows a hint.
            Assert.Equal((false, !older), (window.Sees(older ? "btnSend" : "lstShips"), player.Sees(UIView.TextHint)));
            Choose(window, "lstCommodities", 1);
        });

        // Each place in the hold carries three: a capacity of 20 would bring 60.
        Assert.Equal((3 * ship.Capacity, 1800), (ship.CapacityUsed, ship.TravelTime));
        var again = Open(player, basket, view);
        Assert.Contains(older ? "NO_SHIP_SELECTED" : "SELECTED_SHIP", again.States);
        Assert.Equal(ship.CapacityUsed, Number(older ? again.Row("lstCommodities", 1).TextOf("lblAmountOnWay") : again.TextOf("lblOnTheWay")));
        Assert.Equal(ship.CapacityUsed, GameContext.VesselsModel.CountCommoditiesOnTheWay(Wheat));
    }

    [Fact]
    public void AStorehouseThatFillsUpWhileSailorsAreBoughtClosesTheWindowButStopsNoShip()
    {
        using var player = Play(Roomy(City.AtLevel(12)).With(Material.Gem, 500));
        var window = Open(player, player.PlaceOf(ObjectType.Supplier, CoffeeCove), UIView.SupplierSendShip2);
        Choose(window, "lstCommodities", 0);
        window.Press("btnWarehouse");
        Assert.True(player.Sees(UIView.Storage));
        player.Escape();
        // Without sailors, sending from the list leads to the purchase, which leaves time to fill
        // the storehouse before the ship sails.
        SetSailors(0);
        var ship = SendFromList(window);

        SetStock(Material.Stone, StorageRoom.Capacity);
        BuySailors(player, older: false);

        Assert.Equal((false, true), (window.IsOpen, ship.Cargo is not null));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyTheOlderWindowLeavesOutWhatTheWorkshopsAreStillMaking(bool older)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)), older));
        var sawmill = player.BuildingModel(Sawmill);
        // Production starts before the stock is set, so the room it needs is already part of
        // StorageRoom.Taken. The stock then fills only the rest: the newer window calls that full,
        // while the older one leaves the unfinished goods out and does not.
        new StartBuildingProductionCommand(sawmill, sawmill.LevelDefinition!.Production[0]).Execute();
        SetStock(Material.Stone, player.Amount(Material.Stone) + StorageRoom.Capacity - StorageRoom.Taken);
        var window = Open(player, player.PlaceOf(ObjectType.Supplier, CoffeeCove), older ? UIView.SupplierSendShip : UIView.SupplierSendShip2, FreeShip);
        Choose(window, "lstCommodities", 0);
        player.Wait(seconds: 1);
        player.Picture($"supplier-beside-a-busy-sawmill-{older}");

        Assert.Equal(!older, window.States.Contains("STORAGE_FULL"));
    }

    [Fact]
    public void WithoutAStorehouseTheOlderWindowLeadsToItsRuin()
    {
        using var player = Play(InFlow(City.AtLevel(12).WithoutBuilding(Storehouse), older: true));
        var window = Open(player, player.PlaceOf(ObjectType.Supplier, CoffeeCove), UIView.SupplierSendShip, FreeShip);
        Assert.Equal("BUILD_STORAGE", window.State);

        // The button leads to the renovation of the ruin, the step that comes before any storage.
        window.Press("btnVisitShop");

        Assert.True(player.Sees(UIView.BuildingRenovation));
    }
}
