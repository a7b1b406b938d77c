/*
 * Checks how achievements are counted, listed, paid and ranked, with the tab that an event brings
 * along. A test reads goals from the packed rules, gives the city a total at or just below one of
 * them, and then plays the last step through the window. Open, RowOf, Listed and Ranks read that
 * window, while CoinsFor works out the expected pay from the running game. Row order matters in
 * several tests: what can be collected stands first, what is done stands last.
 */
using Ostrel.Gallery;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class AchievementStories : QuestStory
{
    private const int Fleet = 5, Barrels = 8, Polish = 17, Treasures = 18, Gulls = 19, Lunch = 21;

    /// <summary>
    /// Loaded apart from any game, because LevelsOf is needed to describe a city before Play starts
    /// one.
    /// </summary>
    private static readonly DefinitionsDatabase Rules = DefinitionsDatabase.LoadArchive(PackedContent.Read("definitions_json.zip"));

    /// <summary>
    /// The total is one short of the first two goals together, so a single barrel completes the
    /// second level while the first is still uncollected. With goals of 3 and 5, for example, it
    /// would start at 7 and reach 8.
    /// </summary>
    [Fact]
    public void ABarrelCompletesALevelAndEachLevelPaysOnce()
    {
        var goals = LevelsOf(Barrels);
        using var player = Play(City.AtLevel(14).WithAchievement(Barrels, total: goals[0].Goal + goals[1].Goal - 1));
        FishOutABarrel(player);
        // The coins are read after the barrel has been fished out, so whatever the barrel itself
        // brought is not mistaken for pay.
        var (window, coins) = (Open(player), player.Amount(Material.Coin));
        Assert.Equal(("1", false, false), (window.TextOf("lblInfoAchievements"), window.Sees("btnPrev"), window.Sees("btnEvent")));
        Assert.Equal(Barrels, Listed(window)[0]);
        player.Picture("achievements");

        player.TapOn(window.Row("lstAchievements", 0).Control("btnCollect"));
        player.WaitForServer();
        player.TapOn(window.Row("lstAchievements", 0).Control("btnCollect"));
        Assert.False(window.Sees("grpInfoAchievements"));
        // Progress is counted from the levels already paid: once both are collected, nothing of
        // the total is left over for the third goal.
        Assert.Equal($"0 / {goals[2].Goal}", RowOf(window, Barrels).TextOf("lblProgress"));
        Assert.Equal(Barrels, Listed(window)[0]);
        window.Press("btnSummary");
        player.Picture("ranks");
        Assert.False(window.Sees("btnNext") || window.Sees("btnPrev"));

        player.KillAndStartAgain();
        // The sum is checked after a kill, which shows that each level was paid once and that the
        // payment was saved.
        Assert.Equal(coins + CoinsFor(goals[0]) + CoinsFor(goals[1]), player.Amount(Material.Coin));
        Assert.False(RowOf(Open(player), Barrels).Sees("btnCollect"));
    }

    /// <summary>
    /// Fleet has its last level left to collect, and taking it brings Polish into the list.
    /// Treasures goes the other way: it is listed while its reward waits and disappears once that
    /// is taken.
    /// </summary>
    [Fact]
    public void TheLastLevelOpensAFollowerAndAHiddenOneShowsOnlyWithItsReward()
    {
        var levels = LevelsOf(Fleet).Count;
        using var player = Play(City.AtLevel(10).WithAchievement(Fleet, total: 99, confirmed: levels - 1).WithAchievement(Treasures, total: 1));
        var window = Open(player);
        Assert.DoesNotContain(Polish, Listed(window));
        var before = Ranks(window);

        RowOf(window, Fleet).Press("btnCollect");
        RowOf(window, Treasures).Press("btnCollect");

        Assert.Contains(Polish, Listed(window));
        Assert.DoesNotContain(Treasures, Listed(window));
        Assert.Contains("DONE", RowOf(window, Fleet).States);
        player.Picture("an achievement done");
        // Two rewards were taken, yet this rank must rise by exactly one.
        Assert.Equal(before[2].Current + 1, Ranks(window)[2].Current);
        player.Escape();
        // The finished achievement has moved to the end when the window is opened again.
        Assert.Equal(Fleet, Listed(Open(player))[^1]);
    }

    [Fact]
    public void AnEventHasATabOfItsOwnAndAVideoForItsRewards()
    {
        using var player = Play(City.AtLevel(10).OnDay(3).AsTester().WithAchievement(Gulls, total: LevelsOf(Gulls)[0].Goal - 1));
        FishOutABarrel(player);
        var (window, coins) = (Open(player), player.Amount(Material.Coin));
        Assert.Equal("1", window.TextOf("lblInfoEvent"));
        Assert.DoesNotContain(Gulls, Listed(window));

        window.Press("btnEvent");
        // The video button may turn up later than the row itself, so the test waits for it.
        player.WaitFor(() => RowOf(window, Gulls).Sees("btnWatchAd"));
        player.Picture("achievement of an event");
        RowOf(window, Gulls).Press("btnWatchAd");
        player.Wait(seconds: 2);
        player.In(UIView.VideoRewardCollect).Press("btnCollect");
        player.WaitForCounters();

        // Watching the video pays the level twice over; with a pay of 100 the coins would rise by
        // 200.
        Assert.Equal(coins + 2 * CoinsFor(LevelsOf(Gulls)[0]), player.Amount(Material.Coin));
        Assert.False(RowOf(window, Gulls).Sees("btnWatchAd"));
    }

    /// <summary>
    /// Hour 23.9 is 23:54, so eight minutes lead to 00:02 on day 3, when the event begins. The
    /// window stays open throughout and must gain the tab without being opened again.
    /// </summary>
    [Fact]
    public void TheTabComesWithItsEvent()
    {
        using var player = Play(City.AtLevel(10).OnDay(2, hour: 23.9));
        var window = Open(player);
        Assert.False(window.Sees("btnEvent"));

        player.Wait(minutes: 8);

        window.Press("btnEvent");
        Assert.Contains(Gulls, Listed(window));
    }

    /// <summary>
    /// One reward is collected while the video for another is running, and neither may get lost.
    /// The clock starts at 23:54 on the event's last day, so the eight minutes at the end carry the
    /// open window past its end.
    /// </summary>
    [Fact]
    public void AVideoGoesOnWhileAnotherRewardIsTakenAndTheTabGoesWithItsEvent()
    {
        using var player = Play(City.AtLevel(10).OnLastDayOf(Festival.GullCount, hour: 23.9).AsTester()
            .WithAchievement(Gulls, total: LevelsOf(Gulls)[0].Goal).WithAchievement(Lunch, total: LevelsOf(Lunch)[0].Goal));
        var window = Open(player);
        window.Press("btnEvent");
        player.WaitFor(() => RowOf(window, Lunch).Sees("btnWatchAd"));

        RowOf(window, Lunch).Press("btnWatchAd");
        RowOf(window, Gulls).Press("btnCollect");
        player.Wait(seconds: 2);

        Assert.True(player.Sees(UIView.VideoRewardCollect));
        player.In(UIView.VideoRewardCollect).Press("btnCollect");
        Assert.False(RowOf(window, Gulls).Sees("btnCollect") || RowOf(window, Lunch).Sees("btnCollect"));

        player.Wait(minutes: 8);
        Assert.False(window.Sees("btnEvent"));
        // With the event's tab gone, the window must fall back to the ordinary list.
        Assert.Contains(Barrels, Listed(window));
    }

    /// <summary>
    /// Takes each level's goal as it stands for a level 1 player with blank figures, and the last
    /// of its rewards as the pay. An unknown id fails here, since the definition is used without a
    /// null check.
    /// </summary>
    private static List<(int Goal, RewardDefinition Pay)> LevelsOf(int defId) =>
        [.. Rules.GetDefinition<AchievementDefinition>(ObjectType.Achievement, defId)!.Levels.Select(static level => (level.GetAmount(1, new PlayerFigures()), level.Rewards[^1]))];

    /// <summary>
    /// Depends on the level and figures of the player now in the game, so it can be asked only
    /// while a game is running.
    /// </summary>
    private static int CoinsFor((int Goal, RewardDefinition Pay) level) => level.Pay.GetAmount(GameContext.PlayerModel.Level, GameContext.PlayerFigures);

    private static ViewOnScreen Open(GamePlayer player)
    {
        player.In(UIView.MainHud).Press("btnAchievements");
        return player.In(UIView.AchievementsMenu);
    }

    private static ScreenPart RowOf(ScreenPart window, int defId) => window.Row<AchievementModel>("lstAchievements", found => found.DefId == defId);

    private static int[] Listed(ScreenPart window) => [.. window.Items("lstAchievements").Cast<AchievementModel>().Select(static found => found.DefId)];

    /// <summary>
    /// Turns to the summary to read it and then back to the list, so that rows can be used straight
    /// afterwards.
    /// </summary>
    private static SummaryData[] Ranks(ScreenPart window)
    {
        window.Press("btnSummary");
        SummaryData[] ranks = [.. window.Items("lstAchievementsSummary").Cast<SummaryData>()];
        window.Press("btnAchievements");
        return ranks;
    }
}
