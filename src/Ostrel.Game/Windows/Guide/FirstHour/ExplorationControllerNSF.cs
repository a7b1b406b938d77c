using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Both ships are sent from one window.</summary>
public sealed class ExplorationControllerNSF(PersonalTaskNew task) : ExplorationController(task)
{
    /// <summary>The second load in the guide of the older flow, to which the player may switch.</summary>
    private const int SecondExplorationId = 8;

    protected override async Task Deliver(ContractorModel contractor)
    {
        var isLastLoad = HasGoods(contractor);
        await SendChosenShip(backToCity: isLastLoad);
        if (isLastLoad || IsSupplied(contractor))
        {
            SkipSteps(2);
            return;
        }

        // He learns to choose a ship; the list has already done it for him.
        GameContext.VesselsModel.SetSendShipData(null);
        await Step();
        await Delay(Glance);
        var ship = await Need(() => ShipAtDocks, ShipsAreUnderWay);
        await Press(() => ButtonOf(UIView.ContractorSendShip2, ship, "btnSelect"));

        await Step();
        await Delay(Glance);
        await SendChosenShip(backToCity: true);
    }

    protected override void Finish()
    {
        base.Finish();
        Report(SecondExplorationId, finished: true);
    }

    private Task SendChosenShip(bool backToCity) => Send(static () => ButtonOf(UIView.ContractorSendShip2, ChosenShip, "btnAction"), backToCity);
}
