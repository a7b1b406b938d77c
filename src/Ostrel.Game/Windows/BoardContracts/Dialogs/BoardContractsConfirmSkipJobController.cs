/*
 * Executes the skip command only on the confirm button, and closes without it when the contract is
 * no longer open, so that the question does not outlive its contract.
 */
namespace Ostrel.Game.Windows;

/// <summary>Asks before a note is taken down.</summary>
public sealed class BoardContractsConfirmSkipJobController : Window<BoardContractData>
{
    [Component] private IHaveInteraction btnConfirm = null!;

    public BoardContractsConfirmSkipJobController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(BoardContractData contract)
    {
        PlayFx(FxKey.UiOpen);
        MapButton(btnConfirm, OnConfirm);
        MapListener(GameContext.BoardContracts, BoardContractsModelEvent.Changed, OnBoardChanged);
    }

    /// <summary>The note may come down by itself.</summary>
    private void OnBoardChanged(BoardContractsModelEvent changed)
    {
        // The event does not say which contract changed, so the window looks up its own and stays
        // while that is open.
        if (GameContext.BoardContracts.StillOpen(Data) is null)
            Close();
    }

    private void OnConfirm()
    {
        PlayFx(FxKey.UiClose);
        new BoardContractSkipConfirmCommand(Data).Execute();
        Close();
    }
}
