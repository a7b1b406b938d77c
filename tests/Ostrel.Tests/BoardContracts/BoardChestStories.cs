/*
 * Plays through the chests that renown on the board opens, in the endless cycle and in the market
 * days that replace it for a while. Each story starts from a city with a chosen day and renown,
 * works the board as a player would, and then compares points, gems or coins with what was there
 * before. Waits and restarts carry it over midnight, a kill or a season. The pinned order brings
 * 10 renown, on which the sums rest.
 */
namespace Ostrel.Tests;

public sealed class BoardChestStories : BoardStory
{
    /// <summary>
    /// 195 + 10 = 205 of 200: the chest takes 200 and leaves 5. The game is killed once before the
    /// chest is opened and once just after, and the 8 gems must still come exactly once.
    /// </summary>
    [Fact]
    public void TheTopChestOpensOnceAndTheRestOfTheRenownOutlastsThePause()
    {
        using var player = Play(WithRenown(WithOrder(City.AtLevel(9)), Endless, 195));
        var gems = player.Amount(Material.Gem);
        var board = OpenBoard(player);
        Assert.Equal("195/200", board.TextOf("lblPrestigeRewardProgress"));
        board.Control("nvChest").Press("btnTooltip");
        Assert.Contains("CHEST_CONTENT_PRESTIGE_ON", board.States);
        // Escape must close the look into the chest first and leave the board open.
        player.Escape();
        Assert.Equal((true, false), (board.IsOpen, board.Sees("nvPrestigeChestContent")));
        board.Control("nvChest").Press("btnTooltip");
        Choose(player, 1);
        Assert.False(board.Sees("nvPrestigeChestContent"));

        board.Press("btnSend");
        player.WaitForServer();
        player.Picture("board-top-chest");
        Assert.Equal("205/200", board.TextOf("lblPrestigeRewardProgress"));
        player.In(UIView.BoardContractsCollectReward).Press("btnOk");
        Assert.False(board.IsOpen);
        // A chest that is only looked at is still there.
        player.KillAndStartAgain();
        OpenBoard(player);
        OpenChest(player);
        Assert.Contains("COOLDOWN_PRESTIGE", board.States);
        player.Wait(seconds: 1);
        player.KillAndStartAgain();
        OpenBoard(player);
        player.Wait(hours: 4);

        Assert.Equal(gems + 8, player.Amount(Material.Gem));
        Assert.Equal("5/200", board.TextOf("lblPrestigeRewardProgress"));
    }

    [Fact]
    public void TheMarketDaysBeginWhileTheBoardIsOpen()
    {
        // 23.9 hours is 23:54, so the eight minutes below end at 00:02 on the first market day.
        // The order then counts for the new cycle, giving 10 of 30, and the 7 endless points stay
        // out of it.
        using var player = Play(WithRenown(WithOrder(City.AtLevel(9).OnDay(FirstMarketDay - 1, hour: 23.9)), Endless, 7));
        var board = OpenBoard(player);

        player.Wait(minutes: 8);
        HandIn(player);

        Assert.Equal("10/30", board.TextOf("lblPrestigeRewardProgress"));
        player.QuitAndStartAgain();
        Assert.Equal((MarketDays, 10), (Cycles.CurrentCycle!.CycleId, Cycles.CurrentCycle.PrestigePoints));
    }

    [Fact]
    public void TheMarketDaysEndWithTheChestThatWasReachedAndPromised()
    {
        using var player = Play(WithRenown(WithOrder(City.AtLevel(9).OnDay(FirstMarketDay + 2, hour: 23.5)), MarketDays, 25));
        var board = OpenBoard(player);
        Assert.Contains("LOCKED", board.Control("nvChest").States);
        // 25 + 10 = 35 passes the first chest at 30, which was locked until now.
        HandIn(player);
        board.Control("nvChest").Press("btnTooltip");
        var promised = board.Control("nvChestContent").Items("lstRewardsLeft").OfType<IReward>().First(static reward => reward.DefId == Material.Coin).Amount;
        // Read after the order was handed in, so its own coins don't disturb the comparison.
        var coins = player.Amount(Material.Coin);

        // From 23:30 this leads to 00:02, after the market days. The chest reached before must
        // still open and pay the coins it showed.
        player.Wait(minutes: 32);
        OpenChest(player);
        player.WaitForServer();

        Assert.Equal(coins + promised, player.Amount(Material.Coin));
        Assert.Equal((Endless, 0), (Cycles.CurrentCycle!.CycleId, Cycles.CurrentCycle.PrestigePoints));
        Assert.Contains("END_TIME_HIDDEN", board.States);
    }

    /// <summary>
    /// Nothing is earned here: at 00:02 the open look must close by itself, since its chest belongs
    /// to a cycle that is over.
    /// </summary>
    [Fact]
    public void TheLookIntoAChestEndsWithItsMarketDays()
    {
        using var player = Play(City.AtLevel(9).OnDay(FirstMarketDay + 2, hour: 23.5));
        var board = OpenBoard(player);
        board.Control("nvChest").Press("btnTooltip");
        Assert.Contains("CHEST_CONTENT_ON", board.States);

        player.Wait(minutes: 32);

        Assert.Equal(Endless, Cycles.CurrentCycle!.CycleId);
        Assert.Contains("CHEST_CONTENT_OFF", board.States);
    }

    [Fact]
    public void TwoChestsAtOnceOpenOneAfterTheOtherAndThenTheBoard()
    {
        using var player = Play(WithRenown(WithRenown(WithOrder(City.AtLevel(9).OnDay(FirstMarketDay)), MarketDays, 150), Endless, 230));
        var gems = player.Amount(Material.Gem);

        var board = OpenBoard(player);
        OpenChest(player);
        player.Wait(seconds: 1);
        OpenChest(player);
        HandIn(player);

        Assert.True(board.IsOpen && !player.Sees(UIView.BoardContractsChestOpen));
        Assert.Equal(gems + 8 + 12, player.Amount(Material.Gem));
        // The endless cycle had 230. Its chest takes 200, and the order handed in afterwards adds
        // 10: 40 are left.
        Assert.Equal((Endless, 40), (Cycles.CurrentCycle!.CycleId, Cycles.CurrentCycle.PrestigePoints));
    }

    [Fact]
    public void AfterTheTopChestOfTheMarketDaysTheEndlessCycleCountsUntilTheNextSeasonBringsThemAgain()
    {
        using var player = Play(WithRenown(WithRenown(WithOrder(City.AtLevel(9).OnDay(FirstMarketDay)), MarketDays, 145), Endless, 7));
        var board = OpenBoard(player);

        HandIn(player);
        OpenChest(player);

        // The order lifts the market days from 145 to 155. What is over after their last chest
        // isn't added to the endless cycle, which stays at 7.
        Assert.Equal("7/200", board.TextOf("lblPrestigeRewardProgress"));
        player.WaitForServer();

        player.QuitAndStartAgain(after: TimeSpan.FromDays(28));
        // The next season starts from 0, without a remainder of the last one.
        Assert.Equal((MarketDays, 0), (Cycles.CurrentCycle!.CycleId, Cycles.CurrentCycle.PrestigePoints));
        Assert.True(player.Sees("grpAlertBoardContracts"));
    }
}
