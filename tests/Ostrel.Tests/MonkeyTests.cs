/*
 * Lets a Monkey tap through whole cities and reads what it reports. The first test wants an empty
 * report after 600 taps amid mishaps; the other two plant a defect through BeforeEachAction and
 * want the Monkey to name it, which shows that its silence means something.
 */
namespace Ostrel.Tests;

public sealed class MonkeyTests : Story
{
    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(24)]
    public void TheMonkeyBreaksNothingWhateverBefallsHim(int level)
    {
        var report = new StringWriter();
        // Level 0 is a new city without the extras. The other levels also serve as the seed, so
        // each has a course of its own.
        var city = level == 0 ? City.New : City.AtLevel(level).OnDay(16).WithLaterLessons().WithLooseEnds(seed: level);

        new Monkey(city, seed: level, report) { BeforeEachAction = new Mishaps(seed: level).Befall }.Run(taps: 600);

        Assert.True(report.ToString() == "", report.ToString());
    }

    [Fact]
    public void TheMonkeyReportsAWindowThatCannotBeLeft()
    {
        var report = new StringWriter();
        var monkey = new Monkey(City.AtLevel(3), seed: 2, report)
        {
            BeforeEachAction = player =>
            {
                // The hook runs before each action, so without this check the window would be
                // opened again on top of itself.
                if (player.Sees(UIView.PaymentDisabled))
                    return;
                // Stopped, it listens to neither buttons nor keys.
                GameContext.UI.ShowView(UIView.PaymentDisabled, UILayerType.MaxLayer)?.Stop();
            },
        };

        monkey.Run(taps: 800);

        Assert.Contains("There is no way on from paymentDisabled (default).", monkey.Faults);
        Assert.Contains("press Escape", report.ToString(), StringComparison.Ordinal);
    }

    [Fact]
    public void TheMonkeyReportsAPlaceThatWaitsForAShipWhichNeverComes()
    {
        // The false 7 is set anew before each action, yet Single allows the fault to be listed
        // just once.
        var monkey = new Monkey(City.AtLevel(7), seed: 2, new StringWriter())
        {
            BeforeEachAction = static player => player.Places.OfType<ContractorModel>().First().ProgressOnTheWay = 7,
        };

        monkey.Run(taps: 2);

        Assert.Contains("expects 7, and its ships carry 0.", Assert.Single(monkey.Faults), StringComparison.Ordinal);
    }
}
