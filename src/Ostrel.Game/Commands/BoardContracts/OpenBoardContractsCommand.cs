/*
 * Asks the cycle model first: while a cycle is unconfirmed, its claim message runs instead and the
 * command ends there, so the notification is marked as seen only when the board itself is shown.
 */
namespace Ostrel.Game.Commands;

/// <summary>Opens the notice board; a chest that waits comes first.</summary>
public sealed class OpenBoardContractsCommand : BoardCommand
{
    protected override void Act()
    {
        if (Cycles.GetUnconfirmedCycle(Now) is { } cycle)
        {
            new BoardContractCycleShowClaimMessageCommand(cycle).Execute();
            return;
        }
        GameContext.UI.Show(UIView.BoardContracts, UILayerType.Window, new BoardContractsViewData(Contracts, Cycles));
        GameContext.BoardContractsNotification.MarkAsSeen();
    }
}

public sealed record BoardContractsViewData(BoardContractsModel Contracts, BoardContractsCycleModel Cycles);
