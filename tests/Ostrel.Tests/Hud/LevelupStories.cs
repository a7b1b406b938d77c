/*
 * Lets a player gain three levels at once and checks that the windows come in order and the coins
 * are credited exactly once, even if the game is killed in between. Climb raises the experience,
 * and the expected coins are summed from the same level definitions that supply the experience
 * needed. Both stories start with 0 coins, so a lost or doubled reward shows in the final amount.
 */
namespace Ostrel.Tests;

public sealed class LevelupStories : Story
{
    private const int Start = 2;
    private const int Levels = 3;

    /// <summary>
    /// Levels 2, 3 and 4, the ones left behind on the way to 5: their Xp is what the climb takes
    /// and their rewards are what it brings.
    /// </summary>
    private static IEnumerable<LevelupDefinition> Climbed =>
        Enumerable.Range(Start, Levels).Select(static level => GameContext.PlayerModel.GetDefinitionForLevel(level)!);

    private static double CoinsOfTheLevels => Climbed.SelectMany(static level => level.Rewards)
        .Where(static reward => reward.ObjectType == ObjectType.Material && reward.ObjectDefId == Material.Coin).Sum(static reward => reward.Amount);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThreeLevelsAtOnceAreShownInOrderAndCreditedOnce(bool killed)
    {
        using var player = Play(City.AtLevel(Start).With(Material.Coin, 0));
        Climb(player);
        var window = player.In(UIView.LevelUp);
        player.Picture("levelup");
        Assert.Equal("3", window.TextOf("lblLevel"));
        window.Press("btnClose");
        Assert.Equal("4", window.TextOf("lblLevel"));

        // The game is killed while level 4 is on display, so level 5 was never seen. Its coins
        // must still arrive, without a window after the restart.
        if (killed)
        {
            player.Wait(seconds: 1);
            player.KillAndStartAgain();
        }
        else
        {
            player.Escape();
            Assert.Equal("5", window.TextOf("lblLevel"));
            window.Press("btnClose");
        }
        player.WaitForServer();
        Assert.False(window.IsOpen || player.Sees(UIView.PushItem));
        Assert.Equal(("5", CoinsOfTheLevels), (player.In(UIView.MainHud).TextOf("lblLevel"), player.Amount(Material.Coin)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LevelsWaitBehindAnOpenWindowAndAreNotLostWithIt(bool killed)
    {
        using var player = Play(City.AtLevel(Start).With(Material.Coin, 0).WithSailors(0));
        player.Press("btnSailor");
        Climb(player);
        // The levels are already gained here, but neither window nor coins may come while the
        // sailors' offer is open.
        Assert.Equal((false, 0), (player.Sees(UIView.LevelUp), player.Amount(Material.Coin)));

        if (killed)
        {
            player.Wait(seconds: 1);
            player.KillAndStartAgain();
            // After a restart the owed rewards come as presents instead of level windows.
            player.WaitFor(() => player.Sees(UIView.PushItem));
            player.Picture("owed");
        }
        else
        {
            player.Escape();
            Assert.Equal("3", player.In(UIView.LevelUp).TextOf("lblLevel"));
        }
        // Each Escape closes one window and may bring up the next, so the sum is complete only
        // when neither kind is left.
        while (player.Sees(UIView.LevelUp) || player.Sees(UIView.PushItem))
            player.Escape();
        Assert.Equal(CoinsOfTheLevels, player.Amount(Material.Coin));
    }

    private static void Climb(GamePlayer player)
    {
        // UpdateXp takes a gain, so the present experience is subtracted from the target. The
        // extra point puts the total just above the sum of the three levels.
        GameContext.PlayerModel.UpdateXp(Climbed.Sum(static level => level.Xp) + 1 - player.Xp);
        player.WaitFor(() => player.Level == Start + Levels);
        player.Wait(seconds: 1);
    }
}
