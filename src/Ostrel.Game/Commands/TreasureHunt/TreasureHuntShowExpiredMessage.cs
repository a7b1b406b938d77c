using Ostrel.Game.UI;

namespace Ostrel.Game.Commands;

public sealed class TreasureHuntShowExpiredMessage : TreasureHuntCommand
{
    protected override void Run() => UI.ShowView(UIView.TreasureHuntExpired, UILayerType.Popup);
}
