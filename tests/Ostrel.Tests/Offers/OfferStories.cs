/*
 * Plays offers that reach the port from outside, from their first appearance to what is left after
 * a restart. The stories share one course: set up a city on a chosen day, take the offer through
 * its windows, then kill or quit the game and compare the state loaded again. Visitor waits for a
 * ship to moor, and Pay and Confirm get through a purchase whether or not the game asks about
 * gems.
 */
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Tests;

/// <summary>What comes to the port by itself: visiting ships, gifts, the pass and the club.</summary>
public sealed class OfferStories : Story
{
    /// <summary>
    /// Passed to City.With in the place of a material, since the points are kept in stock like
    /// goods.
    /// </summary>
    private const int PassPoints = 49;

    [Theory]
    [InlineData(7, SourceType.MerchantOffer)]
    [InlineData(13, SourceType.VintageOffer)]
    public void AVisitorsShipIsBoughtAndStays(int day, string source)
    {
        using var player = Play(Rich(12).OnDay(day));
        var ships = GameContext.VesselsModel.TotalShips;
        player.TapOn(player.Thing(Visitor(player, source)));
        var window = player.In(UIView.ShipsOffer);
        player.Picture(source);
        // The offer's window shows one of two buttons, and the one in sight decides how to pay.
        Pay(player, window, window.Sees("btnBuy") ? "btnBuy" : "btnGemBuy");
        player.Wait(seconds: 2);
        // A kill gives the game no chance to save on leaving, so the ship must have been saved by
        // now.
        player.KillAndStartAgain();

        Assert.Equal(ships + 1, GameContext.VesselsModel.TotalShips);
    }

    [Fact]
    public void AChestThatIsPaidForArrivesThoughTheGameIsKilled()
    {
        using var player = Play(Rich(12).OnDay(12));
        var visitor = Visitor(player, SourceType.ItemsOffer);
        // The tap goes to the cargo belonging to the visitor, not to the ship as in the story
        // above.
        player.TapOn(player.Thing(GameContext.OffersModel.GetCargoByObjectId(visitor.ObjectId)!));
        player.Picture("chest-ship");
        // Taken before the purchase and compared as text, so the story need not know what the
        // chest holds.
        var before = player.Saved["material"]!.ToJsonString();
        player.In(UIView.ItemsOfferMobile).Press("btnBuy");
        player.Wait(seconds: 4);
        player.Picture("chest-open");
        player.KillAndStartAgain();
        player.Wait(seconds: 4);

        Assert.NotEqual(before, player.Saved["material"]!.ToJsonString());
    }

    [Fact]
    public void AGiftIsCollectedOnce()
    {
        // Starts without gems, so that whatever is there afterwards came from the gift.
        using var player = Play(City.AtLevel(8).With(Material.Gem, 0).OnDay(5, hour: 6));
        player.Press("btnGift");
        player.Picture("gift");
        player.Escape();
        var gems = player.Amount(Material.Gem);
        player.Wait(seconds: 2);
        player.KillAndStartAgain();

        Assert.True(gems > 0);
        Assert.Equal((gems, false), (player.Amount(Material.Gem), player.Sees("btnGift")));
    }

    [Fact]
    public void ThePassCountsAsBoughtAndPaysEachTierOnce()
    {
        using var player = Play(City.AtLevel(12).With(PassPoints, 50).With(Material.Coin, 0).OnDay(16));
        player.Press("btnBattlepass");
        player.Wait(seconds: 2);
        player.Picture("pass");
        var window = player.In(UIView.Battlepass);
        Assert.False(window.Sees("btnBuy"));
        window.Row("lstTiers", 0).Press("btnReward");
        player.Wait(seconds: 2);
        var coins = player.Amount(Material.Coin);
        player.KillAndStartAgain();

        // Without this, a tier that paid nothing would pass the next check as 0 equals 0.
        Assert.True(coins > 0);
        Assert.Equal(coins, player.Amount(Material.Coin));
    }

    [Fact]
    public void TheClubInvitesToATrialAndThenAsksForGems()
    {
        using var player = Play(Rich(12).WithFeature("subscription"));
        player.Picture("club-trial");
        player.In(UIView.Subscription2).Press("btnFree");
        player.Wait(seconds: 5);
        Assert.True(GameContext.Subscription.IsActive(GameContext.SynchronizedTime.Timestamp));
        player.CheckSaving();

        // After 20 days the trial is over, and the same window now offers the club for gems.
        player.QuitAndStartAgain(TimeSpan.FromDays(20));
        player.Picture("club-gems");
        var gems = player.Amount(Material.Gem);
        player.In(UIView.Subscription2).Row("lstPrice", 0).Press("btnBuy");
        Confirm(player);
        Assert.True(player.Amount(Material.Gem) < gems && GameContext.Subscription.IsActive(GameContext.SynchronizedTime.Timestamp));
    }

    /// <summary>
    /// Folds the list into the city: it starts at the level with no Xp, and each material in turn
    /// adds 90,000 to what the step before returned.
    /// </summary>
    private static City Rich(int level) => ((int[])[Material.Coin, Material.Gem, Material.Wood, Material.Stone, Material.Iron, Material.Cloth])
        .Aggregate(City.AtLevel(level).WithXp(0), static (city, material) => city.With(material, 90_000));

    private static ShipModel Visitor(GamePlayer player, string source)
    {
        // Looks the ship up afresh at each call, as the offers change while time passes. The last
        // call relies on the ship still being at the docks 3 seconds after it was first seen
        // there.
        ShipModel? Moored() => GameContext.OffersModel.Ships.FirstOrDefault(ship => ship.SourceType == source && ship.State == ShipState.AtDocks);
        player.WaitFor(() => Moored() is not null, seconds: 400);
        player.Wait(seconds: 3);
        return Moored()!;
    }

    private static void Pay(GamePlayer player, ScreenPart window, string button)
    {
        window.Press(button);
        Confirm(player);
    }

    /// <summary>
    /// Does nothing when no question about gems is open, so it can follow any purchase. The
    /// PlayerModel says which window asks.
    /// </summary>
    private static void Confirm(GamePlayer player)
    {
        if (player.Sees(GameContext.PlayerModel.GemPaymentConfirmID))
            player.In(GameContext.PlayerModel.GemPaymentConfirmID).Press("btnOk");
    }
}
