namespace Ostrel.Game.Commands;

/// <summary>Takes a contract down; its slot stays empty for a while.</summary>
public sealed class BoardContractSkipConfirmCommand(BoardContractData? contract) : BoardSlotCommand(contract, "Error: No contract to skip.")
{
    protected override void Act()
    {
        var cooldown = BoardContractFactory.CreateCooldownDefinition(Pinned!.SlotId);
        cooldown.SpeedUpSent = true;
        Contracts.SetContract(cooldown);
        Tasks.AddTask(new BoardContractSkipTask(cooldown.SlotId), triggerUpdate: true);
        Contracts.DispatchChanged();
    }
}
