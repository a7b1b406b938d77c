namespace Ostrel.Game.Commands;

/// <summary>Shows the store, and the board again when the player closes the store.</summary>
public sealed class OpenStorageFromBoardContractsCommand : BaseCommand
{
    protected override void Run() => GameContext.UI.ShowView(UIView.Storage, UILayerType.Window)?.OnClosed.Add(static _ =>
    {
        // From the store a way leads to the club, and from there back to the board.
        if (GameContext.UI.ControllerFor(UIView.Subscription2) is { } club)
            club.OnClosed.Add(ReturnToBoard);
        else
            ReturnToBoard(UIView.Storage);
    });

    private static void ReturnToBoard(UIView from)
    {
        if (!GameContext.UI.IsLeading)
            new OpenBoardContractsCommand().Execute();
    }
}
