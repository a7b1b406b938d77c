namespace Ostrel.Game.Commands;

/// <summary>Ends the wait of an empty slot after a video.</summary>
public sealed class BoardContractSpeedUpVideoRewardCommand(BoardContractData? contract) : BoardSlotCommand(contract, "contract is null")
{
    protected override void Act()
    {
        var slot = Pinned!;
        slot.SpeedUpSent = true;
        Tasks.AddTask(new BoardContractSpeedUpVideoRewardTask(slot.SlotId), triggerUpdate: true);
    }
}
