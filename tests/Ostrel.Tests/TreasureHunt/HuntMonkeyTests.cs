/*
 * Lets a monkey tap 400 times, once as a player and once as a tester, and leads it back to the
 * lagoon before each action.
 */
namespace Ostrel.Tests;

public sealed class HuntMonkeyTests : HuntStory
{
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void AMonkeyWhoIsAlwaysLedBackToTheLagoonBreaksNothing(int seed, bool isTester)
    {
        var report = new StringWriter();
        var city = FogDay.With(Oil, 200).With(Key, 3);
        var monkey = new Monkey(isTester ? city.AsTester() : city, seed, report) { BeforeEachAction = LeadBack };
        monkey.Run(taps: 400);

        Assert.True(monkey.Faults.Count == 0, report.ToString());
        // The first set must be contained in the second: a run without faults proves little if the
        // monkey has not come to these windows.
        Assert.Superset(new HashSet<string> { "treasureHuntChestMessage", "treasureHuntProgress2", "treasureHuntShop_NEW" }, monkey.WindowsSeen);

        static void LeadBack(GamePlayer player)
        {
            // Exists comes first because the game may be gone when the monkey acts, and then no
            // control can be asked for.
            if (GameContext.Exists && player.Sees("btnTreasureHunt") && player.CanPress("btnTreasureHunt"))
                player.Press("btnTreasureHunt");
        }
    }
}
