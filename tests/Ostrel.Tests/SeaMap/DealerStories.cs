/*
 * Trades with dealers on the sea map: choosing what to receive, choosing what to pay with, and
 * sending a ship for it. The stories set up a city with known stock, open a dealer's window, press
 * its rows and buttons, and then check stock, cargo or the state the window reports. Most use the
 * older window, one uses the newer, and the first runs in both. Amounts are picked close to a
 * price or limit, so a small change in stock decides the outcome.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class DealerStories : TradingStory
{
    private const int DateGarden = 1, SaltPans = 2, Wheat = 42;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WheatIsPaidWithWoodAndTheNextDealerOpensOnTheSameRow(bool older)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)).With(Material.Wood, 51), older));
        var view = older ? UIView.DealerSendShip : UIView.DealerSendShip2;

        var ship = Send(player, player.PlaceOf(ObjectType.Dealer, DateGarden), view, window =>
        {
            Choose(window, "lstOutput", 1);
            // Pressed twice on purpose: the second press must not toggle the payment off, so row 1
            // stays selected and row 0 unselected.
            window.Row("lstInput", 1).Press("btnMaterial");
            window.Row("lstInput", 1).Press("btnMaterial");
            Assert.Equal([false, true], Enumerable.Range(0, 2).Select(i => window.Row("lstInput", i).Control("btnMaterial").As<ToggleButton>().Selected));
            player.Picture(older ? "dealer-older" : "dealer");
        });
        // Of 51 wood one is left, so exactly 50 was paid, and only once.
        Assert.Equal(1, player.Amount(Material.Wood));
        // No ship is handed over here, so the older window reports that one is missing while the
        // newer already has one selected.
        Assert.Equal(older ? "MISSING_SHIP_TRADE" : "SELECTED_SHIP", Open(player, player.PlaceOf(ObjectType.Dealer, SaltPans), view).State);
        WaitForDeliveries(player);

        Assert.Equal((Wheat, 25), (ship.Cargo!.OutputId, ship.Cargo.MaterialAmount));
    }

    [Fact]
    public void WhoeverLeavesADealerForAShipStillPaysWithWhatHeHadChosen()
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)).With(Material.Wood, 51), older: true));
        var window = Open(player, player.PlaceOf(ObjectType.Dealer, DateGarden), UIView.DealerSendShip);
        Choose(window, "lstOutput", 1);
        window.Row("lstInput", 1).Press("btnMaterial");
        // Without a ship the button to press is btnSendDisabled, which leads to the fleet. Picking
        // a ship there returns to the same dealer window, where the payment chosen before must
        // still stand.
        window.Press("btnSendDisabled");
        RowOf(player.In(UIView.FleetOverview2), FreeShip).Press("btnSail");

        window.Press("btnSend");

        Assert.Equal(1, player.Amount(Material.Wood));
    }

    [Fact]
    public void WhoeverHasPaidWithHisLastWoodPaysWithFishTheNextTime()
    {
        // The wood covers exactly one payment of 50, so none is left for the second visit.
        using var player = Play(InFlow(Roomy(City.AtLevel(12)).With(Material.Wood, 50).With(Material.Fish, 500), older: true));
        var garden = player.PlaceOf(ObjectType.Dealer, DateGarden);
        Send(player, garden, UIView.DealerSendShip, static window =>
        {
            Choose(window, "lstOutput", 1);
            window.Row("lstInput", 1).Press("btnMaterial");
        });
        Assert.Equal(0, player.Amount(Material.Wood));

        // Nothing is chosen by hand this time. The window has to settle on a payment itself, and
        // the drop in fish shows which one it took.
        Open(player, garden, UIView.DealerSendShip, FreeShip).Press("btnSend");

        Assert.True(player.Amount(Material.Fish) < 500);
    }

    [Fact]
    public void TheOlderDealerSaysWhatIsMissing()
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)), older: true));
        var window = Open(player, player.PlaceOf(ObjectType.Dealer, DateGarden), UIView.DealerSendShip, FreeShip);
        Choose(window, "lstOutput", 0);

        // The cases run against one open window. Two wood is too little and three is enough; six
        // sailors are too few and seven are enough. With 2 and 6 both are short, which has a state
        // of its own. TRADE comes last, so the window is ready to send when btnAdd is pressed.
        foreach (var (wood, sailors, stone, state) in new[]
        {
            (3, 6, 0, "BUY_SAILORS"), (2, 6, 0, "MISSING_MATERIALS_SAILOR"), (2, 7, 0, "MISSING_MATERIALS"), (3, 7, 9999, "STORAGE_FULL_TRADE"), (3, 7, 0, "TRADE"),
        })
        {
            SetStock(Material.Wood, wood);
            SetStock(Material.Stone, stone);
            SetSailors(sailors);
            // Gives the open window a moment to take up the new stock before its state is read.
            player.Wait(seconds: 0.1);
            Assert.Equal((state, state == "TRADE"), (window.State, window.Sees("btnSend")));
        }
        window.Press("btnAdd");

        Assert.True(player.Sees(UIView.TavernNew));
    }

    [Theory]
    [InlineData(CaptainDefinition.CapacityFlat, "CAPTAIN")]
    [InlineData(CaptainDefinition.SailorsFlat, "CAPTAIN_CREW")]
    [InlineData(CaptainDefinition.XpProfitPct, "CAPTAIN_XP")]
    [InlineData(CaptainDefinition.MaterialProfitPct, "CAPTAIN_NOT_USABLE")]
    public void TheOlderDealerShowsWhatTheCaptainIsGoodFor(string bonus, string state)
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)), older: true));
        Hire(bonus);
        var window = Open(player, player.PlaceOf(ObjectType.Dealer, DateGarden), UIView.DealerSendShip, FreeShip);
        Choose(window, "lstOutput", 0);
        player.Picture($"dealer-{state}");

        Assert.Contains(state, window.States);
        Assert.True(window.CanPress("btnSwitch"));
        player.Escape();
        Assert.Contains("NO_CAPTAIN", window.States);
    }

    [Fact]
    public void AFullStorehouseKeepsTheShipInPort()
    {
        using var player = Play(Roomy(City.AtLevel(12)));
        // The storehouse is filled with stone to its capacity, so the goods of the trade have no
        // room.
        SetStock(Material.Stone, StorageRoom.Capacity);
        var ship = FreeShip;
        var window = Open(player, player.PlaceOf(ObjectType.Dealer, DateGarden), UIView.DealerSendShip2, ship);
        Choose(window, "lstOutput", 0);

        RowOf(window, ship).Press("btnAction");

        Assert.Equal(("STORAGE_FULL", null), (window.State, ship.Cargo));
        window.Press("btnBack");
        Assert.Equal("default", window.State);
    }

    [Fact]
    public void ATradeAtItsOwnPriceBringsItsGoodsThroughARestart()
    {
        using var player = Play(InFlow(Roomy(City.AtLevel(12)), older: true));
        // This view is built by id and mapped to its window class here, then shown through the UI
        // directly instead of by opening the dealer.
        var view = UIView.WithId("dealerSendShip", isCoveringScreen: true);
        view.Map<DealerSendShip>();
        var ship = FreeShip;
        player.GoToMap(ship);
        GameContext.UI.Show(view, UILayerType.Window, player.PlaceOf(ObjectType.Dealer, DateGarden));
        Choose(player.In(view), "lstMaterials", 1);

        player.In(view).Press("btnSend");
        player.Wait(seconds: 2);
        player.KillAndStartAgain(after: TimeSpan.FromMinutes(10));
        player.Wait(seconds: 20);

        // Looked up by id again, so the cargo is read from the restarted game and not from the
        // ship object held since before the restart.
        var cargo = GameContext.VesselsModel.GetShip(ship.ObjectId)!.Cargo!;
        Assert.Equal((0, Wheat, 20), ((int)player.Amount(Material.Fish), cargo.OutputId, cargo.MaterialAmount));
    }
}
