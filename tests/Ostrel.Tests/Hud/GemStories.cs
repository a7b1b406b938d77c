/*
 * Plays through purchases paid in gems, from the press of a buy button to the amounts left
 * afterwards. The first two stories go through the sailors' offer on screen, the last two call
 * GemPurchase.Ask directly with a price function and a callback that collects what was paid. Each
 * story starts its own player with Play, and the models reached through GameContext are read only
 * after that.
 */
namespace Ostrel.Tests;

public sealed class GemStories : Story
{
    /// <summary>
    /// Evaluated at each use, so the ID comes from the player model of the story that is running.
    /// </summary>
    private static UIView Question => GameContext.PlayerModel.GemPaymentConfirmID;

    [Fact]
    public void SailorsAreBoughtForGemsOnlyAfterAYes()
    {
        using var player = Play(City.AtLevel(8).WithSailors(0).With(Material.Gem, 100));
        var beds = (int)GameContext.SailorsModel.SailorsCapacity;
        // Without sailors the offer covers all beds, at one gem for every 13 or part of them: 26
        // beds cost 2, 27 cost 3.
        var price = (int)Math.Ceiling(beds / 13.0);

        player.Press("btnSailor");
        var offer = player.In(UIView.BuyMoreSailors);
        player.Picture("sailors");
        Assert.Equal(($"{beds}", $"{price}"), (offer.TextOf("lblAmount"), offer.TextOf("btnBuy")));
        offer.Press("btnBuy");
        player.Picture("gems-question");
        player.Escape();
        // Escape answers no: nothing is paid and the offer stays open, which the second attempt
        // below relies on.
        Assert.Equal((100, true), (player.Amount(Material.Gem), offer.IsOpen));

        offer.Press("btnBuy");
        // The second tap must not buy again, as the exact amounts below would show.
        player.TapOn(player.In(Question).Control("btnOk"), times: 2);
        Assert.Equal((100 - price, beds), (player.Amount(Material.Gem), GameContext.SailorsModel.SailorsCount));
        Assert.False(offer.IsOpen || player.Sees(Question) || player.Sees("btnSailor"));
    }

    [Fact]
    public void TooFewGemsLeadToTheirShop()
    {
        using var player = Play(City.AtLevel(8).WithSailors(0).With(Material.Gem, 1));
        player.Press("btnSailor");
        var missing = int.Parse(player.TextOf("btnBuy")!) - 1;

        player.Press("btnBuy");
        player.Picture("gems-missing");
        Assert.Equal(player.Says("INSC005", missing), player.In(UIView.OutOfGems).TextOf("lblText"));
        Assert.False(player.Sees(UIView.BuyMoreSailors));
        Assert.False(player.Sees("btnVisitShop"));
        player.Press("btnOk");
        Assert.Equal((false, false, 1), (player.Sees(UIView.ProductPurchase), player.Sees(UIView.OutOfGems), player.Amount(Material.Gem)));
    }

    /// <summary>
    /// With 12 gems and 10 agreed, a lower price is taken as it is, a higher one that can be paid
    /// is asked again, and 13 opens the window for missing gems. A price of 0 buys nothing.
    /// </summary>
    [Theory]
    [InlineData(10, 10, 1)]
    [InlineData(7, 7, 1)]
    [InlineData(0, null, 1)]
    [InlineData(12, 12, 2)]
    [InlineData(13, null, 1)]
    public void APriceThatChangesWhileTheQuestionStandsNeverCostsMoreThanAgreed(int later, int? paid, int questions)
    {
        using var player = Play(City.AtLevel(2).With(Material.Gem, 12));
        var price = 10;
        List<int> bought = [];
        // The lambda captures the variable, so the assignment further down changes the price under
        // the open question.
        GemPurchase.Ask("A story", "story", () => price, bought.Add);
        player.Wait(seconds: 1);

        price = later;
        for (var i = 0; i < questions; i++)
        {
            Assert.Empty(bought);
            Assert.Equal($"{(i == 0 ? 10 : later)}", player.In(Question).TextOf("lblCost"));
            player.In(Question).Press("btnOk");
        }
        Assert.Equal(paid is { } gems ? [gems] : [], bought);
        Assert.Equal((false, later > 12), (player.Sees(Question), player.Sees(UIView.OutOfGems)));
    }

    [Fact]
    public void WhoDoesNotWantToBeAskedPaysAtOnce()
    {
        using var player = Play(City.AtLevel(2).With(Material.Gem, 10));
        GameContext.GameSettings.GemConfirmation = false;
        List<int> bought = [];

        Assert.Equal(GemAnswer.Bought, GemPurchase.Ask("A story", "story", static () => 10, bought.Add));
        // 11 is more than the player began with, so this answer does not depend on the first
        // payment being deducted.
        Assert.Equal(GemAnswer.TooFewGems, GemPurchase.Ask("A story", "story", static () => 11, bought.Add));
        Assert.Equal([10], bought);
    }
}
