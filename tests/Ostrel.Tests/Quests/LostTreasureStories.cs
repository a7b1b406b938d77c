/*
 * Plays the three chests that await a player who returns after 28 days. The chests depend on one
 * another: collecting one lets the next be unlocked, and an unlocked chest opens after a wait.
 * Open reaches the window by tapping the treasure in the city, States and Filled read it, and Take
 * collects a chest and checks its goods. The chests must be taken in order, as the test relies on
 * the state the previous one left.
 */
namespace Ostrel.Tests;

public sealed class LostTreasureStories : Story
{
    [Fact]
    public void WhoeverComesBackOpensThreeChestsOneAfterTheOther()
    {
        using var player = Play(City.AtLevel(8));
        player.QuitAndStartAgain(after: TimeSpan.FromDays(28));
        var window = Open(player);
        Assert.Equal(["COLLECT", "LOCKED", "LOCKED"], States(window));

        window.Row("lstChests", 2).Press("btnLocked");
        Assert.Equal(player.Says("LOCK_CHEST"), player.In(UIView.TextHint).TextOf("lblText"));

        Take(player, 0);
        Assert.Equal(["COLLECTED", "UNLOCK", "LOCKED"], States(window));
        window.Row("lstChests", 1).Press("btnUnlock");
        player.Wait(minutes: 15);
        // Fifteen minutes are half of this chest's time, so a little under fifteen remain and the
        // text begins with 00:1.
        Assert.StartsWith("00:1", window.Row("lstChests", 1).TextOf("lblTime"));
        // The collected chest fills one third of the bar and the half-opened one half of another
        // third: 1/3 + 1/6 = 0.5.
        Assert.Equal(0.5, Filled(window), 0.01);
        player.Picture("lost treasure");
        player.WaitFor(() => States(window)[1] == "COLLECT", seconds: 1000);

        // However long it has been open, the lock counts for one chest.
        player.QuitAndStartAgain(after: TimeSpan.FromHours(10));
        Assert.Equal(2 / 3.0, Filled(Open(player)), 0.01);
        Take(player, 1);
        window.Row("lstChests", 2).Press("btnUnlock");
        player.Wait(hours: 4);
        Take(player, 2);

        Assert.False(window.IsOpen);
        player.KillAndStartAgain();
        Assert.Null(GameContext.LostTreasures.GetTreasure());
    }

    private static ViewOnScreen Open(GamePlayer player)
    {
        var treasure = player.LostTreasure();
        player.Wait(seconds: 3);
        player.TapOn(treasure);
        return player.In(UIView.LostTreasure);
    }

    private static string[] States(ViewOnScreen window) => [.. Enumerable.Range(0, 3).Select(index => window.Row("lstChests", index).States[0])];

    /// <summary>
    /// Measures the drawn fill against the width of the bar, so the result runs from 0 for empty to
    /// 1 for full.
    /// </summary>
    private static double Filled(ViewOnScreen window)
    {
        var bar = window.Control("pbProgress").As<ProgressBar>();
        return bar.FillSkinImage!.Width / bar.Width;
    }

    /// <summary>
    /// Compares the amounts before btnCollect is pressed in the opened chest, so the goods must be
    /// credited as it opens. The comparison expects each material once per chest, because two rows
    /// of the same one would each look for their own share alone.
    /// </summary>
    private static void Take(GamePlayer player, int index)
    {
        var before = GameContext.MaterialModel.GetPlayerMaterials().ToDictionary(static material => material.Id, static material => material.Amount);
        player.In(UIView.LostTreasure).Row("lstChests", index).Press("btnCollect");
        var chest = player.In(UIView.LostTreasureOpened);
        var goods = chest.Items("lstItems").Cast<IReward>().Where(static reward => reward.ObjectType == ObjectType.Material).ToList();
        player.Picture($"lost chest {index}");

        Assert.NotEmpty(goods);
        Assert.Equal(goods.Select(reward => before[reward.DefId] + reward.Amount), goods.Select(reward => player.Amount(reward.DefId)));
        chest.Press("btnCollect");
        player.WaitForServer();
        // The goods may raise the player's level, perhaps more than once. Each of those windows
        // has to be closed before the next chest can be reached.
        while (player.Sees(UIView.LevelUp))
            player.Escape();
    }
}
