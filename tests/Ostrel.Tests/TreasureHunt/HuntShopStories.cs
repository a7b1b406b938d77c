/*
 * Buys from the four slots of the hunt's shop and checks stock, states and cooldowns, first on an
 * ordinary day, then just before the hunt ends, then as a tester who pays with money and videos.
 * Slot opens the shop when it is closed, so the stories can close it and go on. The expected sums
 * follow from the stock set at the start of each story, so a purchase added in between changes
 * them.
 */
namespace Ostrel.Tests;

public sealed class HuntShopStories : HuntStory
{
    [Fact]
    public void EachSlotSellsOnceAndComesBack()
    {
        using var player = Play(FogDay.With(Material.Gem, 20));
        var price = GameContext.TreasureHuntShop.GetItem(2)!.Cost!.Amount;
        // Brings the coins to exactly one more than slot 2 costs: after that purchase 1 coin is
        // left, too little for slot 3.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Coin, price + 1 - player.Amount(Material.Coin));
        var oil = player.Amount(Oil);
        player.EnterLagoon();
        Assert.True(player.Sees("grpAlertShopTreasureHunt"));
        Slot(player, 1);
        player.Picture("hunt-shop");
        player.Escape();
        Assert.False(player.Sees("grpAlertShopTreasureHunt"));

        // The second tap must not take the free item again; the oil + 20 below would not hold if
        // it did.
        player.TapOn(Slot(player, 1).Control("btnFree"), times: 2);
        Slot(player, 2).Press("btnBuy");
        Assert.True(Slot(player, 2).Sees("imgStamp"));
        Assert.Contains("NOT_ENOUGH_MATERIALS_ON", Slot(player, 3).States);
        Slot(player, 3).Press("btnBuy");
        player.Picture("hunt-shop-sold");
        Assert.True(player.Sees(UIView.TextHint));
        Slot(player, 4).Press("btnBuy");
        player.PayGems();
        // Killing the game right after the payment shows that the purchases are already stored. Of
        // 20 gems 5 are left, so slot 4 has cost 15.
        player.KillAndStartAgain();
        Assert.Equal((oil + 20, 1, 1, 5), (player.Amount(Oil), player.Amount(Key), player.Amount(Material.Coin), player.Amount(Material.Gem)));

        player.EnterLagoon();
        // Slot 3 was refused for lack of coins, so it alone has no cooldown.
        Assert.Equal(["COOLDOWN", "COOLDOWN", "MATERIAL", "COOLDOWN"], Enumerable.Range(1, 4).Select(slot => Slot(player, slot).States[0]));
        // Slot 4 is back after 2.01 hours, but 5 gems do not pay for it. The two escapes close
        // that answer and the shop, and after 4.01 hours in all the free slot is back as well.
        player.Wait(hours: 2.01);
        Slot(player, 4).Press("btnBuy");
        Assert.True(player.Sees(UIView.OutOfGems));
        player.Escape();
        player.Escape();
        player.Wait(hours: 2);
        Assert.True(player.Sees("grpAlertShopTreasureHunt"));
        Assert.True(Slot(player, 1).Sees("btnFree"));
    }

    [Fact]
    public void WhatIsSoldLastDoesNotComeBackAndGemsStayWhenTheShopClosesUnderTheirQuestion()
    {
        // Hour 17.9 is 17:54. The hunt ends within the next 10 minutes, while the gem question is
        // still open.
        using var player = Play(FogDay.OnDay(22, hour: 17.9).With(Material.Gem, 20));
        player.EnterLagoon();
        Slot(player, 1).Press("btnFree");
        // So close to the end the slot goes straight to SOLD_OUT and shows no countdown.
        Assert.Equal(("SOLD_OUT", false), (Slot(player, 1).States[0], Slot(player, 1).Sees("lblCooldown")));
        player.Picture("hunt-shop-last-day");
        Slot(player, 4).Press("btnBuy");
        player.Wait(minutes: 10);

        Assert.False(player.Sees(GameContext.PlayerModel.GemPaymentConfirmID));
        Assert.Equal((20, 0), (player.Amount(Material.Gem), player.Amount(Key)));
    }

    [Fact]
    public void ATesterBuysABundleForMoneyAndHalvesAWaitWithAVideo()
    {
        using var player = Play(FogDay.AsTester());
        player.WaitForServer();
        // Several windows may lie on top of each other, and btnTest can be reached once no modal
        // one is left.
        while (player.Views.Any(shown => shown.Layer.IsModal))
            player.Escape();
        player.Press("btnTest");
        player.Press("btnTreasureHuntFog");
        player.Picture("hunt-tester-fog");
        player.Escape();
        Assert.False(player.Lagoon.ConfigData.FogEnabled);
        player.EnterLagoon();
        Slot(player, 1).Press("btnFree");
        player.WaitFor(() => Slot(player, 1).Sees("btnWatch"));
        player.Wait(seconds: 2);
        player.Picture("hunt-shop-tester");
        Slot(player, 1).Press("btnWatch");
        player.Escape();
        player.Wait(seconds: 10);
        // The full wait is 4 hours, or 14400 seconds; half of it is 7200, less the seconds that
        // have passed since.
        Assert.InRange(GameContext.TreasureHuntShop.GetItem(1)!.CooldownLeft(GameContext.SynchronizedTime.Timestamp), 7100, 7200);
        Assert.False(Slot(player, 1).CanPress("btnWatch"));

        // Shift held during the press makes the tester's payment fail. It must be let go before
        // the second purchase, which is to succeed.
        player.SendKey(GKeyCode.Shift, down: true);
        Slot(player, 4).Press("btnBuy");
        player.SendKey(GKeyCode.Shift, down: false);
        player.WaitFor(() => player.Sees(UIView.TreasureHuntPaymentConfirmation));
        player.Wait(seconds: 1);
        player.Picture("hunt-payment-failed");
        player.Press("btnConfirm");
        Assert.Equal(0, player.Amount(Key));

        Slot(player, 4).Press("btnBuy");
        player.WaitFor(() => player.Sees(UIView.TreasureHuntPaymentConfirmation));
        player.Wait(seconds: 1);
        player.Picture("hunt-payment");
        player.Press("btnCollect");
        Assert.Equal((3, true), (player.Amount(Key), Slot(player, 4).States.Contains("NOT_AVAILABLE")));
    }
}
