/*
 * Shows the board's contracts as notes and draws the list anew on each change or choice.
 */
namespace Ostrel.Game.Windows;

/// <summary>The notes on the board.</summary>
public sealed class BoardContractsListViewController(IBoardContractsDelegate board) : Window<BoardContractsViewData>
{
    [Component] private ListControl lstContracts = null!;

    protected override void Begin(BoardContractsViewData data)
    {
        // Set before the list is shown, because each note casts it to call Choose.
        lstContracts.RendererContext = board;
        MapSignal(board.Changed, Redraw);
        MapSignal(board.Selected, Redraw);
    }

    protected override void Draw(BoardContractsViewData data) => lstContracts.Show<BoardContractsListRenderer>(data.Contracts.GetContracts());
}
