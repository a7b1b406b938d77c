/*
 * Buys gems, packs and offers as a tester and checks that the goods arrive once, also across a
 * kill. The Tester helper starts without gems, so the amounts compared are exactly what was paid
 * out. Shift held during a purchase cancels it, and it has to be released before one that should
 * succeed. Waits stand between the purchase and the checks because the store answers only after a
 * while.
 */
namespace Ostrel.Tests;

/// <summary>What is sold for money, which only a tester meets.</summary>
public sealed class StoreStories : Story
{
    private const int SaleDay = 20;
    private const int CampaignDay = 9;

    /// <summary>
    /// On the sale day the same row brings 650 gems in place of 500, which is 30 percent more. A
    /// cancelled purchase brings 0.
    /// </summary>
    [Theory]
    [InlineData(2, false, 500)]
    [InlineData(2, true, 0)]
    [InlineData(SaleDay, false, 650)]
    public void GemsAreBookedAsTheirConfirmationComes(int day, bool cancels, int gems)
    {
        using var player = Play(Tester(5).OnDay(day));
        player.Press(day == SaleDay ? "btnSummerSale" : "btnGems");
        player.Picture($"shop-day-{day}");
        player.SendKey(GKeyCode.Shift, down: cancels);
        player.In(UIView.ProductPurchase).Row("lstProducts", 1).Press("btnBuy");
        player.Wait(seconds: 2);
        player.Picture(cancels ? "gems-cancelled" : "gems-bought");
        // Checked while the confirmation is still open: the gems are booked when it appears, not
        // when it is closed with OK.
        Assert.Equal(gems, player.Amount(Material.Gem));
        player.In(UIView.PaymentConfirmation).Press("btnOk");
        player.Wait(seconds: 2);
        player.KillAndStartAgain();
        player.Wait(seconds: 3);

        // The restart must neither lose the gems nor hand them over a second time as a present.
        Assert.Equal((gems, false), (player.Amount(Material.Gem), player.Sees(UIView.PushItem)));
    }

    [Fact]
    public void ASaleComesAndGoesWhileTheShopIsOpen()
    {
        // At hour 0 the sale has not begun. It starts within the next 2 minutes and is over 48
        // hours later, and the open shop has to follow both changes without being reopened.
        using var player = Play(Tester(5).OnDay(SaleDay, hour: 0));
        Assert.False(player.Sees("btnSummerSale"));
        player.Press("btnGems");
        var shop = player.In(UIView.ProductPurchase);
        Assert.Equal("default", shop.State);
        player.Wait(minutes: 2);
        Assert.Equal("SPECIAL_SALE", shop.State);
        player.Wait(hours: 48);
        Assert.Equal("default", shop.State);
        player.Escape();
        Assert.False(player.Sees("btnSummerSale"));
    }

    [Fact]
    public void TheOfferwallIsAskedForAndPaysAfterwards()
    {
        using var player = Play(Tester(5).OnDay(CampaignDay));
        player.Picture("campaign");
        player.Press("btnGems");
        player.Picture("shop-campaign");
        // Refused the first time and asked for again: a refusal must not use up the offer.
        player.In(UIView.ProductPurchase).Control("nvOfferwallRenderer").Press("btnBuy");
        player.In(UIView.OfferwallConfirmOpen).Press("btnCancel");
        player.In(UIView.ProductPurchase).Control("nvOfferwallRenderer").Press("btnBuy");
        player.Picture("offerwall-question");
        player.In(UIView.OfferwallConfirmOpen).Press("btnConfirm");
        player.WaitFor(() => player.Sees(UIView.PushItem));
        player.In(UIView.PushItem).Press("btnOk");

        Assert.Equal(5, player.Amount(Material.Gem));
    }

    [Theory]
    [InlineData(8, 200, false)]
    [InlineData(35, 600, true)]
    public void APackIsCancelledThenBoughtAndArrivesOnce(int level, int gems, bool killed)
    {
        using var player = Play(Tester(level));
        var ships = GameContext.VesselsModel.TotalShips;
        player.Wait(seconds: 2);
        player.Picture($"pack-{level}");
        // The first round cancels, confirms the failure and reopens the pack by its button, so a
        // cancelled pack has to stay on sale. The second round buys and leaves the loop with the
        // confirmation still open.
        foreach (var cancels in (bool[])[true, false])
        {
            player.SendKey(GKeyCode.Shift, down: cancels);
            player.In(UIView.SpecialPack).Press("btnBuy");
            player.Wait(seconds: 2);
            if (!cancels)
                break;
            player.In(UIView.SpecialPackPaymentConfirmation).Press("btnOk");
            player.Press("btnSpecialPack");
        }

        player.Picture("pack-bought");
        // In the killed case the confirmation stays open, so the game is killed before the player
        // has acknowledged the purchase. The pack must arrive all the same, and once.
        if (!killed)
            player.In(UIView.SpecialPackPaymentConfirmation).Press("btnOk");
        player.Wait(seconds: 2);
        player.KillAndStartAgain();
        player.Wait(seconds: 3);
        player.TakePresents();

        Assert.Equal((ships + 1, gems, false), (GameContext.VesselsModel.TotalShips, player.Amount(Material.Gem), player.Sees("btnSpecialPack")));
    }

    [Fact]
    public void APackEndsUnderItsWindowAndDoesNotReturn()
    {
        using var player = Play(Tester(8));
        player.Wait(seconds: 2);
        // The quit covers all but a minute of 24 hours. With the 4 minutes after it the pack is
        // still in sight, and 2 more take it away, window and button together.
        player.QuitAndStartAgain(after: TimeSpan.FromHours(24) - TimeSpan.FromMinutes(1));
        player.Wait(minutes: 4);
        Assert.True(player.Sees(UIView.SpecialPack));
        player.Wait(minutes: 2);
        Assert.False(player.Sees(UIView.SpecialPack) || player.Sees("btnSpecialPack"));
        player.QuitAndStartAgain(after: TimeSpan.FromDays(9));
        Assert.False(GameContext.SpecialPackNew.Active);
    }

    [Fact]
    public void AnOrdinaryPlayerIsSoldNothing()
    {
        // The same day on which a tester finds the summer sale, so the missing button is due to
        // the player and not to the date.
        using var player = Play(City.AtLevel(8).OnDay(SaleDay));
        Assert.False(GameContext.SpecialPackNew.Active || player.Sees("btnSummerSale") || player.Sees("btnGems"));
    }

    [Fact]
    public void ThePleaForPatienceEndsWithTheStoresAnswer()
    {
        using var player = Play(Tester(8));
        player.Wait(seconds: 2);
        player.In(UIView.SpecialPack).Press("btnBuy");
        // Opened by hand while the purchase is under way. The store's answer comes within the 2
        // seconds below and has to close it.
        GameContext.UI.ShowView(UIView.PaymentProcess, UILayerType.Alert);
        player.Frame();
        player.Picture("paymentProcess");
        Assert.True(player.Sees(UIView.PaymentProcess));

        player.Wait(seconds: 2);
        Assert.False(player.Sees(UIView.PaymentProcess));
    }

    /// <summary>
    /// Gems at 0 let the stories compare totals directly, and meetsPacks lets the special pack
    /// appear.
    /// </summary>
    private static City Tester(int level) => City.AtLevel(level).With(Material.Gem, 0).AsTester(meetsPacks: true);
}
