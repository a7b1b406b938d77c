using Ostrel.Game.Commands;
using Ostrel.Game.Definitions;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Says of a ship that is for sale that she will go to the depot, because the port has no berth for her.</summary>
public sealed class BerthNote(IView view) : ViewPart(view)
{
    [Component] private IBaseControl grpNoBerth = null!;

    public void Show(ShipDefinition ship, bool isForSale) => grpNoBerth.Visible = isForSale && !ShipActions.HasRoomFor(ship);
}
