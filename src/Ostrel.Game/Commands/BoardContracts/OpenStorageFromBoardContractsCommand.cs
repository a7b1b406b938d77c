using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Game.Commands;

/// <summary>Shows the store, and the board again when the store closes.</summary>
public sealed class OpenStorageFromBoardContractsCommand : BaseCommand
{
    protected override void Run() =>
        GameContext.UI.ShowView(UIView.Storage, UILayerType.Window)?.OnClosed.Add(static _ => new OpenBoardContractsCommand().Execute());
}
