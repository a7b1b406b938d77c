/*
 * Picks one of three long-lived state objects by the chosen contract's type and hands it the
 * contract, again whenever the board reports a change or a new choice.
 */
namespace Ostrel.Game.Windows;

/// <summary>The sheet beside the board, which shows the chosen note.</summary>
public sealed class BoardContractsDetailViewController(IBoardContractsDelegate board) : Window<BoardContractsViewData>
{
    private readonly DetailInProgressState _inProgress = new(board);
    private readonly DetailNextJobState _nextJob = new(board);
    private readonly DetailWatchAdState _watchAd = new(board);
    private IDetailState? _currentDetailTrait;

    protected override void Begin(BoardContractsViewData data)
    {
        MapSignal(board.Changed, Redraw);
        MapSignal(board.Selected, Redraw);
    }

    protected override void Draw(BoardContractsViewData data)
    {
        // With no contract chosen the sheet keeps what it last showed.
        if (data.Contracts.SelectedContract is not { } contract)
            return;
        IDetailState state = contract.Type switch
        {
            BoardContractType.Cooldown => _nextJob,
            BoardContractType.VideoReward => _watchAd,
            _ => _inProgress,
        };
        // DetailNextJobState.Update reads the video that its Start creates, so a state has to be
        // started before Update is called.
        SwapTrait(ref _currentDetailTrait, state).Update(contract);
    }
}
