/*
 * Plays the rules by which achievements are listed, collected and followed by others. The
 * constructor defines three linked achievements, and the tests then log a player in with Start or
 * send later progress with Push. They read the result through Listed, which asks the model afresh
 * each time, so it shows the order and visibility at that moment. Confirming a reward is what
 * moves an achievement to its next level.
 */
namespace Ostrel.Game.Tests;

public sealed class AchievementsTests : WorldTest
{
    /// <summary>
    /// Runs before each test logs in, so the definitions are there when the login rows are read.
    /// 901 and 902 name each other, and 901 also names 999, which is not among the rows defined
    /// here.
    /// </summary>
    public AchievementsTests()
    {
        const string reward = """ "rewards":{"reward":[{"type":"material","id":1,"amount":10}]} """;
        Define(
            ObjectType.Achievement,
            $$$"""
            {"def_id":901,"unlocks_achievements":"902,999","levels":{"level":[{"id":1,"amount":100,{{{reward}}}},{"id":2,"amount":20,{{{reward}}}}]}},
            {"def_id":902,"req_achievement_ids":"901","levels":{"level":[{"id":1,"amount":5}]}},
            {"def_id":903,"hide":1,"levels":{"level":[{"id":1,"amount":5}]}}
            """);
    }

    private static List<AchievementModel> Listed => GameContext.Achievements.GetAchievements();

    /// <summary>
    /// Level 1 needs 100: 99 is not enough, 100 is, and the done flag is enough without progress. A
    /// confirmed level 1 moves on to level 2; a confirmed level 2 is the end, and only then is 902
    /// listed.
    /// </summary>
    [Theory]
    [InlineData("""{"def_id":901,"level":1,"progress":99}""", 1, false, false)]
    [InlineData("""{"def_id":901,"level":1,"progress":100}""", 1, true, false)]
    [InlineData("""{"def_id":901,"level":1,"done":1}""", 1, true, false)]
    [InlineData("""{"def_id":901,"level":1,"done":1,"confirmed_level":1}""", 2, false, false)]
    [InlineData("""{"def_id":901,"level":2,"progress":50,"done":1,"confirmed_level":2}""", 2, false, true)]
    public void TheLoginTellsWhichRewardComesNext(string row, int level, bool collectable, bool done)
    {
        Start($$$"""{"achievement":{"item":[{{{row}}}]}}""");

        var achievement = Listed.Single(model => model.DefId == 901);
        Assert.Equal((level, collectable, done), (achievement.Level, achievement.IsCollectable(1), achievement.IsDone));
        Assert.Equal(done, Listed.Exists(model => model.DefId == 902));
    }

    [Fact]
    public void ASurplusCountsForTheNextLevelAndTheLastOneOpensTheNextAchievement()
    {
        Start();
        // 130 less the 100 of level 1 leaves 30, which already covers the 20 of level 2. The row
        // 555 belongs to none of the achievements defined here and must not disturb the others.
        Push("""{"achievement":[{"def_id":901,"level":1,"progress":130},{"def_id":555,"level":1,"progress":1}]}""");
        var achievement = Listed[0];
        Assert.True(GameContext.NotificationModel.HasNotification(achievement));

        new ConfirmAchievementCommand(achievement).Execute();
        Assert.Equal((2, 30), (achievement.Level, achievement.Progress));
        // The second reward is doubled, so the coins are 10 + 2 × 10 = 30. The third confirmation
        // finds nothing left and must neither pay nor send an action.
        new ConfirmAchievementCommand(achievement, multiplier: 2, videoWatched: true).Execute();
        new ConfirmAchievementCommand(achievement).Execute();

        Assert.Equal(30, Amount(Material.Coin));
        Assert.Equal(["confirm_achievement", "confirm_achievement"], Actions);
        Assert.False(GameContext.NotificationModel.HasNotification(achievement));
        Assert.Equal([902, 901], Listed.Select(model => model.DefId).TakeLast(2));
    }

    /// <summary>
    /// The hidden achievement needs 5, so it appears exactly when its reward can be collected.
    /// </summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void AHiddenAchievementShowsOnlyWithAReward(int progress, bool shown)
    {
        Start($$$"""{"achievement":{"item":[{"def_id":903,"level":1,"progress":{{{progress}}}}]}}""");

        Assert.Equal(shown, Listed.Exists(model => model.DefId == 903));
    }
}
