namespace Ostrel.Game.Commands;

/// <summary>Ends the wait of an empty slot for gems.</summary>
public sealed class BoardContractSpeedUpGemCommand(BoardContractData? contract) : BoardSlotCommand(contract, "Error. Unable to speed up (gem) contract")
{
    /// <summary>Null once the wait is over, which it may be by the time the player has said yes.</summary>
    private BoardContractData? Waiting => Pinned is { } slot && slot.CanSpeedUp(Now) ? slot : null;

    protected override void Act() =>
        GemPurchase.Ask(GemPurchase.NoMoreWaiting("BOARD_TITLE"), "board_contract", () => Waiting?.SpeedUpGemCost ?? 0, BuyForGems);

    private void BuyForGems(int gems)
    {
        var slot = Waiting!;
        slot.SpeedUpSent = true;
        Materials.SubstractGems(gems);
        Tasks.AddTask(new BoardContractSpeedUpGemTask(slot.SlotId, gems), triggerUpdate: true);
    }
}
