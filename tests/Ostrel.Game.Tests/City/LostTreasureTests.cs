/*
 * Checks the treasure offered to players who return after a long absence: who gets it, what it
 * draws and how its chests open. The constructor defines one treasure with two chests of 60
 * seconds each, and the tests set the last visit through last_regen.
 */
namespace Ostrel.Game.Tests;

public sealed class LostTreasureTests : PortTest
{
    private const int Day = SynchronizedTime.OneDayInSeconds;

    public LostTreasureTests()
    {
        const string Chest = """{"unlock_time":60,"reward_count":1,"koef_min":1,"koef_max":2,"rewards":{"reward":[{"id":1,"type":"material","bonus":10,"chance":1000}]}}""";
        Define(ObjectType.LostTreasure, $$$"""{"def_id":1,"req_level":5,"max_level":20,"req_unplayed_days":3,"chests":{"chest":[{{{Chest}}},{{{Chest}}}]}}""");
    }

    private static LostTreasuresModel Treasures => GameContext.LostTreasures;

    /// <summary>
    /// Both limits are inclusive: exactly three days away and levels 5 to 20 qualify, while one
    /// second or one level beyond does not.
    /// </summary>
    [Theory]
    [InlineData(3 * Day, 5, true)]
    [InlineData(3 * Day, 20, true)]
    [InlineData(3 * Day - 1, 5, false)]
    [InlineData(3 * Day, 4, false)]
    [InlineData(3 * Day, 21, false)]
    public void ItWaitsForThoseWhoWereAwayLongEnough(int away, int level, bool offered)
    {
        Start($$"""{"level":{{level}},"last_regen":{{Now - away}}}""");

        Assert.Equal(offered, Treasures.GetTreasure() is not null);
    }

    [Fact]
    public void TheDrawFollowsTheSeedOfTreasureAndPlayer()
    {
        Start($$"""{"last_regen":{{Now - 3 * Day}}}""");

        // These fixed numbers catch a change in how the seed is made up or in the order of the
        // draws.
        Assert.Equal(293, Assert.Single(Treasures.GetTreasure()!.GenerateRewards(5, 100)).Amount);
        Restart();
        Assert.Equal(1735381826, Treasures.GetTreasure()!.Seed);
    }

    [Fact]
    public void ItsChestsOpenOneAfterTheOtherAndItNeverComesBack()
    {
        Start($$"""{"last_regen":{{Now - 3 * Day}}}""");
        Treasures.StartUnlocking(1, Now);
        Wait(60);
        Treasures.Collect(1);
        // The argument is the treasure's definition id, not a chest number, so it stays 1 for the
        // second chest.
        Treasures.StartUnlocking(1, Now);
        // 58 seconds away plus 1 waited make 59, one short of the unlock time.
        Restart(secondsAway: 58);
        var treasure = Treasures.GetTreasure()!;
        Wait(1);
        Assert.Equal((LostTreasureModel.Unlocking, 1), (treasure.State, treasure.ClaimedChests));
        Wait(1);
        Assert.Equal(LostTreasureModel.Collectable, treasure.State);
        var events = Record(treasure, LostTreasureModelEvent.StateChange, LostTreasureModelEvent.Sink);

        Treasures.Collect(1);
        // A further three days and a fitting level would otherwise earn a new offer.
        PassSeconds(3 * Day);
        Treasures.AddTreasureByLevel(20);

        Assert.Equal(["LostTreasureModelEvent.STATE_CHANGE", "LostTreasureModelEvent.SINK"], events.Select(change => change.Type));
        Assert.Null(Treasures.GetTreasure());
        Restart(secondsAway: 3 * Day);
        Assert.Null(Treasures.GetTreasure());
    }
}
