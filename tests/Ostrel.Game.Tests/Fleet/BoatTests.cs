/*
 * Checks that a boat's catches come out right whether the time passes in the running game, between
 * restarts or before the first start. Each test writes a boat row into the login data, starts the
 * game and then waits, claims or restarts. Boat and Catches look the boat up anew on each use, so
 * they stay valid after a restart.
 */
namespace Ostrel.Game.Tests;

public sealed class BoatTests : FleetTest
{
    /// <summary>
    /// Level 1 brings 15 every 60 seconds, level 2 brings 20 every 90. The run lengths of 240 and
    /// 360 seconds let a test tell which level was used.
    /// </summary>
    public BoatTests() => Define(ObjectType.Boat, """
        {"def_id":900,"bounds_max":"1,1,1","prices":{"price":[]},"levels":{"level":[
          {"id":1,"turn_count":4,"turn_time":60,"output_id":3,"output_amount":15},{"id":2,"turn_count":4,"turn_time":90,"output_id":3,"output_amount":20}]}}
        """);

    private static BoatModel Boat => Fleet.GetBoat(1)!;

    /// <summary>
    /// A boat without cargo counts as 0 catches.
    /// </summary>
    private static int Catches => Fleet.GetBoatCargoByObjectId(1)?.Turns ?? 0;

    /// <summary>
    /// After 190 seconds three turns of 60 are full; one was taken, so two wait, and the fourth is
    /// due in 240 - 190 = 50. After 500 seconds the run has ended at four turns, and 0 in the last
    /// column marks the resting boat.
    /// </summary>
    [Theory]
    [InlineData(190, 1, 2, 50)]
    [InlineData(130, 0, 2, 50)]
    [InlineData(2, 0, 0, 58)]
    [InlineData(500, 1, 3, 0)]
    public void ABoatFishesWhileThePlayerIsAway(int away, int taken, int waiting, int nextCatchIn)
    {
        StartWithBoat(Now - away, taken);

        Assert.Equal((waiting, nextCatchIn == 0), (Catches, Boat.IsIdle));
        if (Boat.IsIdle)
            return;
        // Stops one second short, to show that the catch comes neither early nor late.
        Wait(nextCatchIn - 1);
        Assert.Equal(waiting, Catches);
        Wait(1);
        Assert.Equal((waiting + 1, 15 * (waiting + 1)), (Catches, Fleet.GetBoatCargoByObjectId(1)!.Collected));
    }

    [Fact]
    public void NoRestartLosesOrAddsACatch()
    {
        StartWithBoat(0);
        new SendBoatFishingCommand(Boat).Execute();
        Assert.Contains("start_boat_prod", Actions);
        Wait(100);

        // The count of turns begins anew here, with the boat two thirds through its second one.
        new ClaimBoatCargoCommand(Fleet.GetBoatCargoByObjectId(1)!).Execute();
        Restart();
        Assert.Equal(0, Catches);
        // 125 seconds after the start the second turn, due at 120, is full. The claim must not
        // have moved that rhythm.
        Wait(25);
        Restart();
        Assert.Equal(1, Catches);
        Restart(10_000);
        // Four new catches, not the three left of the first run, because the claim began the count
        // anew.
        Assert.Equal((4, true), (Catches, Boat.IsIdle));

        new ClaimBoatCargoCommand(Fleet.GetBoatCargoByObjectId(1)!).Execute();
        Restart(10_000);
        Assert.Equal((0, true), (Catches, Boat.IsIdle));
    }

    [Fact]
    public void ABoatRestsWhenItSaysAlsoAfterAClaimInTheMiddleOfATurn()
    {
        StartWithBoat(Now - 100);
        new ClaimBoatCargoCommand(Fleet.GetBoatCargoByObjectId(1)!).Execute();
        // Read after the claim, since the claim starts a new count of turns and so moves the end.
        var end = Boat.RunEnd;

        Wait(end - Now - 1);
        Assert.False(Boat.IsIdle);
        Wait(1);
        Assert.True(Boat.IsIdle);
    }

    /// <summary>
    /// The row says level 1, the login level 2. In 250 seconds level 1 fills four turns, 4 * 15 =
    /// 60; reckoned at level 2 it would be two turns and 40. Two restarts must not change the old
    /// catch.
    /// </summary>
    [Fact]
    public void ABoatThatRisesKeepsTheCatchOfItsOldLevel()
    {
        Login["boat_level"] = 2;
        StartWithBoat(Now - 250);

        Restart();
        Restart(10_000);

        Assert.Equal((4, 60, true, 2), (Catches, Fleet.GetBoatCargoByObjectId(1)!.Collected, Boat.IsIdle, Boat.Level));
    }

    [Fact]
    public void ABoatWithoutAMooringIsLeftOutAndKept()
    {
        var moorings = Rules.GetAll<BoatPathDefinition>(ObjectType.BoatPath).Count();
        // One boat more than there are moorings, so the last one finds no place. Its row must
        // still be in the saved state, or the player would lose the boat.
        SetRows("boat", string.Join(',', Enumerable.Range(1, moorings + 1).Select(id => $$"""{"inst_id":{{id}},"def_id":900,"level":1}""")));

        Start();

        Assert.Equal((moorings, 1), (Fleet.GetBoatCount(), Warnings.Count));
        Assert.Contains($$"""{"inst_id":{{moorings + 1}},"def_id":900,"level":1}""", Save());
    }

    /// <summary>
    /// A start of 0 leaves the boat at rest; taken is the number of turns already claimed from the
    /// run.
    /// </summary>
    private void StartWithBoat(int start, int taken = 0)
    {
        SetRows("boat", $$"""{"inst_id":1,"def_id":900,"level":1,"turn":{{taken}},"prod_start":{{start}}}""");
        Start("""{"ai_boat":2}""");
    }
}
