/*
 * Checks that sailors regrow with time up to the capacity of the houses, and that bought sailors
 * may exceed it if the gems suffice. Both tests log in first, then move the clock or execute a
 * purchase and read the count from SailorsModel.
 */
namespace Ostrel.Game.Tests;

public sealed class SailorsTests : WorldTest
{
    private static SailorsModel Sailors => GameContext.SailorsModel;

    /// <summary>
    /// SailorsRegen is a rate per hour, so 3600 seconds divided by it is the time for one sailor.
    /// </summary>
    private static double SecondsForOne => 3600 / Sailors.SailorsRegen;

    [Fact]
    public void SailorsComeByTheHourUntilTheHousesAreFull()
    {
        Start("""{"sailors":0}""");

        // The half left over is kept: 2.5 + 0.6 = 3.1, which makes the third sailor.
        PassSeconds(2.5 * SecondsForOne);
        Assert.Equal(2, Sailors.SailorsCount);
        PassSeconds(0.6 * SecondsForOne);
        Assert.Equal(3, Sailors.SailorsCount);
        PassSeconds(1000 * SecondsForOne);
        Assert.Equal(Sailors.SailorsCapacity, Sailors.SailorsCount);

        // The time in which they were full counts for nothing.
        PassSeconds(1000 * SecondsForOne);
        Sailors.AddSailors(-4);
        PassSeconds(1.5 * SecondsForOne);
        Assert.Equal(Sailors.SailorsCapacity - 3, Sailors.SailorsCount);
    }

    [Theory]
    [InlineData(false, 20, 530, 0)]
    [InlineData(true, 20, 530, 0)]
    [InlineData(false, 21, 30, 20)]
    [InlineData(true, 21, 30, 20)]
    public void SailorsAreSoldBeyondTheHousesButOnlyForGemsThatAreThere(bool more, int price, int sailors, int gems)
    {
        Start();
        ForgetTasks();

        BaseCommand buy = more ? new BuyMoreSailorsCommand(500, price) : new BuySailorsCommand(500, price);
        buy.Execute();

        Assert.Equal(gems == 0 ? ["purchase"] : [], Actions);
        Restart();
        // The player starts with 30 sailors and 20 gems. A price of 20 gives 30 + 500 = 530, while
        // 21 changes nothing.
        Assert.Equal((sailors, gems), (Sailors.SailorsCount, Amount(Material.Gem)));
    }
}
