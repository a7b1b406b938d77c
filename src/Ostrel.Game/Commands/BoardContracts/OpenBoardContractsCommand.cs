using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Game.Commands;

/// <summary>Opens the notice board.</summary>
public sealed class OpenBoardContractsCommand : BaseCommand
{
    protected override void Run() => GameContext.UI.Show(UIView.BoardContracts, UILayerType.Window, null);
}
