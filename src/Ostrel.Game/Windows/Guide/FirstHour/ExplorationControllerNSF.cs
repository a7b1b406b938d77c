namespace Ostrel.Game.Windows;

/// <summary>Both ships are sent from one window.</summary>
public sealed class ExplorationControllerNSF(PersonalTaskNew task) : ExplorationController(task)
{
    /// <summary>The second load in the guide of the older flow, to which the player may switch.</summary>
    private const int SecondExplorationId = 8;

    protected override async Task Deliver(ContractorModel contractor)
    {
        var isLastLoad = HasGoods(contractor);
        await SendReadyShip(backToCity: isLastLoad);
        if (isLastLoad || IsSupplied(contractor))
        {
            SkipSteps(1);
            return;
        }

        await Step();
        await Need(() => ShipAtDocks, ShipsAreUnderWay);
        await Delay(Glance);
        await SendReadyShip(backToCity: true);
    }

    protected override void Finish()
    {
        base.Finish();
        Report(SecondExplorationId, finished: true);
    }

    private Task SendReadyShip(bool backToCity) => Send(static () => ButtonOfReadyShip, backToCity);
}
