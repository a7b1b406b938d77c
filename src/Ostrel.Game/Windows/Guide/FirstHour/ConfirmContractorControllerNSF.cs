namespace Ostrel.Game.Windows;

/// <summary>In the newer flow a window stays open when its ship has left.</summary>
public sealed class ConfirmContractorControllerNSF(PersonalTaskNew task) : ConfirmContractorController(task)
{
    protected override int StepsToSend => 2;

    protected override async Task Claim(ContractorModel contractor)
    {
        await Step();
        if (!UI.IsAnyShown(UIView.ContractorSendShip2))
            await TapOnMap(await WaitForDelivery(contractor));
        await Step();
        await WaitForDelivery(contractor);
        await Press(UIView.ContractorSendShip2, "btnClaim");
        await Step();
        await TakeLeave(UIView.ContractorSendShip2, "btnClaim");
    }

    protected override async Task SendForWood()
    {
        await Step();
        await Send(static () => ButtonOfReadyShip, backToCity: false);
        await Step();
        // Whoever stays here sees her come home, and may unload her at once.
        Shortcut = static () => ButtonToUnload;
        var close = await Touch(static () => Usable(ButtonOf(UIView.UpgradeableSendShip2, "btnClose")));
        if (IsShortcutTaken)
        {
            ButtonToUnload?.Interaction.FakeTriggered();
            await Delay(SecondsToWatchTheGain);
        }
        Shortcut = null;
        close.Interaction.FakeTriggered();
    }
}
