/*
 * Lets a seeded monkey act 400 times in a city stocked for the tavern, with new_captains on and
 * off, while a hook keeps reopening the tavern, and fails on any word in the report.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class TavernMonkeyTests : TavernStory
{
    private const int Taps = 400;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AMonkeyThatIsLedBackToTheTavernBreaksNothing(bool newer)
    {
        var (report, random) = (new StringWriter(), new Random(1));
        var city = City.AtLevel(22).AsTester().OnDay(9).WithFeature("new_captains", newer)
            .With(Tokens, 150).With(Yarn, 3000).With(Material.Gem, 900).WithCaptain(Pippa, 9, 5).WithCaptain(Osman, shards: 40);

        new Monkey(city, seed: 1, report) { BeforeEachAction = OpenTheTavern }.Run(Taps);

        Assert.True(report.ToString() == "", report.ToString());

        void OpenTheTavern(GamePlayer player)
        {
            if (!GameContext.Exists || GameContext.UI is not { } ui || ui.IsSomethingCoveringScreen())
                return;
            var ships = ShipsInService.FindAll(static ship => ship.Cargo is null);
            // The index runs over twice the count, so about half the openings get null instead of
            // an idle ship; with no idle ship it is 0, also null.
            TavernWindows.Open(ships.ElementAtOrDefault(random.Next(2 * ships.Count)));
            player.Frame();
        }
    }
}
