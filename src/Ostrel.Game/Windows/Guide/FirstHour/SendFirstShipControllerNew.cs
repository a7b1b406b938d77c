/*
 * Stocks what the first contractor still lacks, sets sail, travels to him and sends the ship with
 * SendButton.
 */
namespace Ostrel.Game.Windows;

/// <summary>The first ship takes wood to the first contractor.</summary>
public class SendFirstShipControllerNew(PersonalTaskNew task) : FirstHourLesson(task)
{
    protected override GuideHudParts Known => GuideHudParts.WoodAmount;

    protected override bool? GoalReached => FirstContractor is { } contractor && HasGoods(contractor);

    /// <summary>
    /// Handed to Send inside a lambda, so it is looked up when the press asks for it, and a
    /// subclass can name another button.
    /// </summary>
    protected virtual Button? SendButton => ButtonOf(UIView.ContractorSendShip, "btnSend");

    protected override async Task Teach()
    {
        var contractor = await Need(() => FirstContractor);
        LendGoods(contractor);
        await SetSail();

        await Step();
        await TravelFromHomeTo(contractor);
        await TapOnMap(contractor);
        Hud.Show(GuideHudParts.CoinAmount);

        await Step();
        await Delay(Glance);
        await Send(() => SendButton, backToCity: false);
    }
}
