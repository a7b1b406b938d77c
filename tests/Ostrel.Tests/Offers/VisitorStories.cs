/*
 * Follows the visitors that call at the port on certain days: ships for sale, a ship that sells
 * chests, and a gift. The day, hour and level given to City decide who is there. Visit then waits
 * for the ship to dock and opens its offer through the sign, and the tests buy, wait or restart
 * from that point. Results are read both from the windows and from the static GameContext, which
 * follows the game that is running.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class VisitorStories : Story
{
    /// <summary>
    /// The 50,000 coins are the sum from which the ship test subtracts the price, so the two must
    /// change together.
    /// </summary>
    private static City Rich(int level) => City.AtLevel(level).With(Material.Coin, 50_000).With(Material.Wood, 2000).With(Material.Stone, 1000);

    /// <summary>
    /// The merchant of day 7 costs 6375 and must leave 43,625 coins; the vintage ship of day 13
    /// costs 9400 and must leave 40,600. The first case has a free berth and the second has none,
    /// yet the purchase goes through in both.
    /// </summary>
    [Theory]
    [InlineData(SourceType.MerchantOffer, 7, 6375, true)]
    [InlineData(SourceType.VintageOffer, 13, 9400, false)]
    public void AVisitingShipIsBoughtOnceAndDoesNotComeBack(string kind, int day, int price, bool hasBerth)
    {
        var city = Rich(12).OnDay(day);
        using var player = Play(hasBerth ? city.WithoutShips().WithShip(1) : city.WithEveryBerthTaken());
        var (ship, window) = Visit(player, kind, UIView.ShipsOffer);
        player.Picture(kind);
        Assert.Equal(hasBerth, !window.Sees("grpNoBerth"));

        player.TapOn(window.Control("btnBuy"));
        Assert.Equal((50_000 - price, 1), (player.Amount(Material.Coin), GameContext.VesselsModel.GetShipDefIdCount(ship.DefId, [kind])));
        Assert.False(player.In(UIView.OfferCountdown, ship).IsOpen);
        player.Picture($"{kind} bought");
        // A hint follows either purchase. Without a free berth the ship shop opens as well, which
        // is why its half of the pair is the opposite of hasBerth.
        Assert.Equal((true, !hasBerth), (player.Sees(UIView.TextHint), player.Sees(ShipShopID.ShopShips)));

        player.QuitAndStartAgain();
        Assert.DoesNotContain(GameContext.OffersModel.Ships, visitor => visitor.SourceType == kind);
    }

    /// <summary>
    /// Level 8 is enough on days 7, 18 and 25, while level 7 is turned away. Day 12 asks for more:
    /// level 9 gets nothing there, though the chest tests below meet the ship on that day at level
    /// 10.
    /// </summary>
    [Theory]
    [InlineData(7, 7, false)]
    [InlineData(7, 8, true)]
    [InlineData(12, 9, false)]
    [InlineData(18, 8, true)]
    [InlineData(25, 8, true)]
    public void TheCupboardCallsEveryWeekButNotAtABeginnersPort(int day, int level, bool calls)
    {
        using var player = Play(City.AtLevel(level).OnDay(day));

        Assert.Equal(calls, GameContext.OffersModel.Ships.Any(static ship => ship.SourceType == SourceType.ItemsOffer));
    }

    [Fact]
    public void AMerchantWhoseTimeIsUpSellsNothingAndLeaves()
    {
        using var player = Play(Rich(12).OnDay(7));
        var (ship, window) = Visit(player, SourceType.MerchantOffer, UIView.ShipsOffer);
        Assert.True(window.CanPress("btnBuy"));

        // The window stays open past the end of the offer. It must show a countdown at zero and no
        // buy button instead of selling a ship that has left the list.
        player.Wait(hours: 12);
        player.WaitFor(() => !GameContext.OffersModel.Ships.Contains(ship));
        Assert.Equal(("00:00:00", false), (window.TextOf("lblCountdown"), window.Sees("btnBuy")));
    }

    /// <summary>
    /// From 20:00 on day 28, eleven hours lead to 07:00 the next morning. By then event 1 is
    /// running and the merchant must still be there; two hours later he is gone. His stay is thus
    /// measured by his own time and not cut off by the season.
    /// </summary>
    [Fact]
    public void AMerchantStaysAsLongAsPromisedWhenTheSeasonEnds()
    {
        using var player = Play(Rich(12).OnDay(28, hour: 20));

        player.Wait(hours: 11);
        Assert.Equal((1, true), (GameContext.EventsModel.GetActiveEvents()[0].DefId, IsThere()));
        player.Wait(hours: 2);
        Assert.False(IsThere());

        static bool IsThere() => GameContext.OffersModel.Ships.Any(static ship => ship.SourceType == SourceType.MerchantOffer);
    }

    [Fact]
    public void TheFirstChestIsFreeAndTheLastSendsTheShipAway()
    {
        using var player = Play(City.AtLevel(10).With(Material.Gem, 200).OnDay(12));
        var (ship, window) = Visit(player, SourceType.ItemsOffer, UIView.ItemsOfferMobile);
        player.Picture("chest");
        var coins = window.Row<ItemsOfferRewardDefinition>("lstRewards", static reward => reward is { ObjectType: var type, Amount: > 0 } && type == ObjectType.Material);
        coins.Press("btnInfo");
        player.Picture("chest-info");
        Assert.Matches(@"^\w+.*: \d+$", window.TextOf("lblName"));
        Assert.True(window.Sees("grpInfo"));
        // With the info group open, two taps on the buy button may close the group but must not
        // open a chest, not even the free one.
        player.TapOn(window.Control("btnBuy"), times: 2);
        Assert.Equal((false, false), (window.Sees("grpInfo"), player.Sees(UIView.ItemsOfferOpened)));

        // The expected balance is kept by hand because a chest may itself hold gems. Eight chests
        // cost 7 × 20 = 140, as the first is free, so 200 gems suffice even if none are found.
        var gems = 200.0;
        for (var chest = 0; chest < 8; chest++)
        {
            window.Press("btnBuy");
            if (chest > 0)
                player.PayGems();
            player.WaitForServer();
            var opened = player.In(UIView.ItemsOfferOpened);
            gems += opened.Items("lstItems").Cast<IReward>().Where(static reward => reward.DefId == Material.Gem).Sum(static reward => reward.Amount);
            gems -= chest > 0 ? 20 : 0;
            // The balance is compared before btnCollect is pressed, so the contents must be
            // credited by the time the chest stands open.
            Assert.Equal(gems, player.Amount(Material.Gem));
            opened.Press("btnCollect");
        }

        // The eighth chest is the last: its collection closes the offer and the ship leaves the
        // docks.
        Assert.Equal((false, false), (window.IsOpen, ship.State == ShipState.AtDocks));
    }

    /// <summary>
    /// The purchase is made with the line cut, and the window is closed while it still says
    /// LOADING. Once the line is back, the reward must arrive exactly once, whether the game ran on
    /// or was killed.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AChestArrivesWhetherItsWindowClosesOrTheGameIsKilled(bool killed)
    {
        using var player = Play(City.AtLevel(10).OnDay(12));
        var (_, window) = Visit(player, SourceType.ItemsOffer, UIView.ItemsOfferMobile);
        // Earlier traffic has to settle before the line is cut, so that the chest is what remains
        // to be sent.
        player.WaitForServer();
        player.CutTheLine();
        window.Press("btnBuy");
        var reward = player.In(UIView.ItemsOfferOpened).Items("lstItems").Cast<IReward>().First(static item => item.ObjectType == ObjectType.Material);
        // Read after the press but before the server has answered, so the reward shown in the
        // window is still missing from this amount.
        var before = player.Amount(reward.DefId);
        Assert.Equal("LOADING", player.In(UIView.ItemsOfferOpened).State);
        player.Escape();

        player.MendTheLine();
        if (killed)
            player.KillAndStartAgain();
        player.Wait(seconds: 40);
        player.TakePresents();
        Assert.Equal(before + reward.Amount, player.Amount(reward.DefId));
    }

    [Fact]
    public void AChestOfferThatEndsUnderTheQuestionTakesNoGems()
    {
        using var player = Play(City.AtLevel(10).With(Material.Gem, 200).OnDay(12));
        var (_, window) = Visit(player, SourceType.ItemsOffer, UIView.ItemsOfferMobile);
        window.Press("btnBuy");
        player.WaitForServer();
        player.Escape();
        // Read after the free chest, whose contents may have added gems to the 200.
        var gems = player.Amount(Material.Gem);

        // This second chest costs gems and brings up a confirmation, which is left unanswered for
        // 24 hours. When the offer ends beneath it, the question must vanish without payment and
        // without a chest.
        window.Press("btnBuy");
        player.Wait(hours: 24);
        Assert.False(player.Sees(GameContext.PlayerModel.GemPaymentConfirmID));
        Assert.Equal((gems, false), (player.Amount(Material.Gem), player.Sees(UIView.ItemsOfferOpened)));

        // The place on the screen is tapped instead of pressing the control, as a player would tap
        // a button that no longer sells. The tap must still be answered with a hint.
        var grey = window.Control("btnBuy").Place;
        player.TapOn(player.At(grey.X, grey.Y));
        player.Picture("chest-gone");
        Assert.True(player.Sees(UIView.TextHint));
    }

    [Fact]
    public void TheOtherWindowsOfAChestListWhatItMayHold()
    {
        using var player = Play(City.AtLevel(10).OnDay(12));
        var (ship, chest) = Visit(player, SourceType.ItemsOffer, UIView.ItemsOfferMobile);
        chest.Row("lstRewards", 0).Press("btnInfo");
        player.Picture("chest-info");
        player.Escape();
        // Escape must close the info alone and leave the chest window open.
        Assert.Equal((true, false), (chest.IsOpen, chest.Sees("lblChance")));
        // These two views are shown directly with the ship's cargo. The Escape at the start of
        // each round closes the window before it: first the mobile one, then ItemsOffer. Both must
        // list gems first and experience last.
        foreach (var view in (UIView[])[UIView.ItemsOffer, UIView.ItemsOfferSpoiler])
        {
            player.Escape();
            GameContext.UI.Show(view, UILayerType.Window, GameContext.OffersModel.GetCargoByObjectId(ship.ObjectId));
            player.Wait(seconds: 1);
            var rewards = player.In(view).Items("lstRewards").Cast<IReward>().ToList();
            Assert.Equal((Material.Gem, ObjectType.Xp), (rewards[0].DefId, rewards[^1].ObjectType));
        }
    }

    /// <summary>
    /// Both levels receive 12 gems, but at level 8 a ship comes with them and at level 20 none
    /// does. The gift is missing at 07:00 on day 25 and there at 09:00.
    /// </summary>
    [Theory]
    [InlineData(8, 1)]
    [InlineData(20, 0)]
    public void AGiftAppearsOnItsDayAndIsHisAsItOpens(int level, int ships)
    {
        using var player = Play(City.AtLevel(level).With(Material.Gem, 0).OnDay(25, hour: 7));
        var fleet = GameContext.VesselsModel.Ships.Count;
        Assert.False(player.Sees("btnGift"));

        player.Wait(hours: 2);
        player.Press("btnGift");
        player.Picture($"gift-{level}");
        player.Wait(seconds: 1);
        // The game is killed a second after the gift opens and nothing has been pressed to collect
        // it, so the gift must be credited and saved by the opening itself.
        player.KillAndStartAgain();
        Assert.Equal((12, fleet + ships, false), (player.Amount(Material.Gem), GameContext.VesselsModel.Ships.Count, player.Sees("btnGift")));

        player.QuitAndStartAgain(after: TimeSpan.FromDays(28));
        Assert.True(player.Sees("btnGift"));
    }

    /// <summary>
    /// Brings the visitor of the given kind to the point where its offer is open, and returns the
    /// ship with the window. The visitor must already be in the list, or First throws; it then has
    /// up to 120 seconds to reach the docks. The camera is moved to the ship before its sign is
    /// pressed.
    /// </summary>
    private static (ShipModel Ship, ViewOnScreen Window) Visit(GamePlayer player, string kind, UIView window)
    {
        var ship = GameContext.OffersModel.Ships.First(visitor => visitor.SourceType == kind);
        player.WaitFor(() => ship.State == ShipState.AtDocks, seconds: 120);
        player.Wait(seconds: 2);
        Assert.Matches(@"^\d\d:\d\d:\d\d$", player.In(UIView.OfferCountdown, ship).TextOf("lblTime"));
        // The sign leads to the offer as the ship does.
        GameContext.CityScreen!.GlideTo(ship.IsoX, ship.IsoY, 0);
        player.Wait(seconds: 1);
        player.In(UIView.OfferCountdown, ship).Press("grpSign");
        return (ship, player.In(window));
    }
}
