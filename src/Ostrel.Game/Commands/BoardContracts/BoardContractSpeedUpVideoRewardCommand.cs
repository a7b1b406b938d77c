using Devari2D;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Ends the wait of an empty slot after a video.</summary>
public sealed class BoardContractSpeedUpVideoRewardCommand(BoardContractData? contract) : BoardCommand
{
    private static readonly Logger Log = Logger.Of<BoardContractSpeedUpVideoRewardCommand>();

    protected override void Run()
    {
        if (contract is null)
        {
            Log.Error("contract is null");
            return;
        }
        // The server may have sent the slot anew while the video was on.
        if (Contracts.StillOpen(contract) is not { } slot)
            return;
        slot.SpeedUpSent = true;
        Tasks.AddTask(new BoardContractSpeedUpVideoRewardTask(slot.SlotId), triggerUpdate: true);
    }
}
