/*
 * Checks how amounts of rewards and goals are reckoned and which rewards a chest gives at a level.
 * The tests load small databases, because an amount can point to a formula by amount_fid, and that
 * formula must be found among the loaded records. The formulas used have just a y_offset, so their
 * result is the same for any x.
 */
namespace Ostrel.Game.Tests.Definitions;

public sealed class RewardTests
{
    /// <summary>
    /// With a formula the amount is a factor: 2 * 41.2 = 82.4, rounded up to 83. A factor of 0
    /// counts as 1 and gives 42, while 0 without a formula stays 0. Both level limits are included
    /// and -1 means no upper limit. A missing max_level shuts the reward out.
    /// </summary>
    [Theory]
    [InlineData("""{"amount": 2.2, "max_level": -1}""", 3)]
    [InlineData("""{"amount": 0, "max_level": -1}""", 0)]
    [InlineData("""{"amount": 2, "amount_fid": 1, "max_level": -1}""", 83)] // twice 41.2
    [InlineData("""{"amount": 0, "amount_fid": 1, "max_level": -1}""", 42)]
    [InlineData("""{"amount": 7, "amount_fid": 9, "max_level": -1}""", 7)] // there is no formula 9
    [InlineData("""{"amount": 5, "min_level": 10, "max_level": 10}""", 5)]
    [InlineData("""{"amount": 5, "min_level": 11, "max_level": -1}""", null)]
    [InlineData("""{"amount": 5, "max_level": 9}""", null)]
    [InlineData("""{"amount": 5}""", null)]
    public void AChestGivesWhatIsMeantForTheLevel(string reward, int? amount)
    {
        var database = Records.Database(
            ("equation", """{"def_id": 1, "type": "linear", "variables": {"variable": [{"name": "y_offset", "value": 41.2}]}}"""),
            ("chest", $$$"""{"def_id": 1, "rewards": {"reward": [{{{reward}}}]}}"""));

        var rewards = database.GetDefinition<ChestDefinition>(ObjectType.Chest, 1)!.GetChestRewardsForPlayerLevel(10, new Player());

        // A null in the row stands for no reward at all, which differs from a reward with the
        // amount 0.
        Assert.Equal(amount is { } expected ? [expected] : [], rewards.Select(item => item.Amount));
    }

    [Fact]
    public void AChestLooksLikeItsNumberOfRewards()
    {
        var database = Records.Database(("ui_chest", """{"def_id": 1, "reward_count": 2}, {"def_id": 5, "reward_count": 4}"""));

        // No chest has 9 rewards, so the lookup falls back to chest 1 instead of null.
        Assert.Equal([5, 1, 1], new[] { 4, 2, 9 }.Select(count => UIChestDefinition.GetChestByRewardCount(database, count)!.DefId));
    }

    /// <summary>
    /// A missing amount counts as a factor of 1. Rounding goes up, so 1234 with a round of 100
    /// becomes 1300, and 7.2 becomes 8.
    /// </summary>
    [Theory]
    [InlineData("""{"id": 1, "amount": 7.2}""", 8)]
    [InlineData("""{"id": 1, "amount_fid": 1, "round": 100}""", 1300)]
    [InlineData("""{"id": 1, "amount_fid": 1}""", 1234)]
    [InlineData("""{"id": 1, "amount_fid": 1, "amount": 2}""", 2468)]
    public void GoalsOfAchievementsMayFollowAFormula(string level, int goal)
    {
        var database = Records.Database(
            ("equation", """{"def_id": 1, "type": "linear", "variables": {"variable": [{"name": "y_offset", "value": 1234}]}}"""),
            ("achievement", $$$"""{"def_id": 1, "levels": {"level": [{{{level}}}]}}"""));

        Assert.Equal(goal, database.GetDefinition<AchievementDefinition>(ObjectType.Achievement, 1)!.Levels[0].GetAmount(10, new Player()));
    }
}
