using Ostrel.Game.Commands;
using Ostrel.Game.Definitions;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Says of a ship that is for sale that she will go to the depot, because the port has no berth for her.</summary>
public static class BerthNote
{
    /// <summary>Her button says it too: who buys in a hurry reads nothing else.</summary>
    public static void Show(IView view, ShipDefinition ship, bool isForSale) => view.SetSwitch("BERTH", !isForSale || ShipActions.HasRoomFor(ship));
}
