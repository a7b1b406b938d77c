/*
 * Lets a monkey tap at random while it is led back to a contractor's window before its actions,
 * and passes if its report stays empty. The hook does nothing while no game is up or a window of
 * its own is already open; otherwise it goes to the map and clicks a random contractor.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

public sealed class ContractMonkeyTests : SendingStory
{
    private const int Lighthouse = 10, Taps = 300;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMonkeyThatIsLedBackToTheContractorsBreaksNothing(bool older)
    {
        // Fixed seeds here and in the monkey keep a failing run repeatable.
        var (report, random) = (new StringWriter(), new Random(1));
        var city = InFlow(WithLargeShips(City.AtLevel(20).WithBuilding(Lighthouse, 1)), older);

        new Monkey(city, seed: 1, report) { BeforeEachAction = OpenAContract }.Run(Taps);

        // The report doubles as the failure message.
        Assert.True(report.ToString() == "", report.ToString());

        void OpenAContract(GamePlayer player)
        {
            // He has found the switch of the ship flow, and the game begins anew.
            if (!GameContext.Exists || GameContext.UI is null)
                return;
            // Every row has a button for it, and it would take most of the taps.
            GameContext.UI.HideAll(UIView.TavernNew);
            if (GameContext.UI.CountShownViews(UILayerType.MiniFleet.Id, UILayerType.DevariAlert.Id) > 0 || player.Sees(UIView.SocialContractorSendShip))
                return;
            var free = ShipsInService.Find(static ship => ship.Cargo is null);
            // In the older flow the map is entered with a ship already chosen, if one is free.
            if (older && free is not null)
                player.GoToMap(free);
            else if (BaseScreen.CurrentScreen is not MapScreen)
                GameContext.ModelsController.GoToMapNoShip();
            var places = player.Places.Where(static place => place is ContractorModel or GlobalContractorModel or EndlessContractorModel or SocialContractorModel).ToList();
            GameContext.Control.Map!.HandleClick(places[random.Next(places.Count)]);
            // One frame lets the click take effect before the monkey acts.
            player.Frame();
        }
    }
}
