using Devari2D;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Takes a contract down; its slot stays empty for a while.</summary>
public sealed class BoardContractSkipConfirmCommand(BoardContractData? contract) : BoardCommand
{
    private static readonly Logger Log = Logger.Of<BoardContractSkipConfirmCommand>();

    protected override void Run()
    {
        if (contract is null)
        {
            Log.Error("Error: No contract to skip.");
            return;
        }
        if (Contracts.StillOpen(contract) is null)
            return;
        var cooldown = BoardContractFactory.CreateCooldownDefinition(contract.SlotId);
        cooldown.SpeedUpSent = true;
        Contracts.SetContract(cooldown);
        Tasks.AddTask(new BoardContractSkipTask(contract.SlotId), triggerUpdate: true);
        Contracts.DispatchChanged();
    }
}
