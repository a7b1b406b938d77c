using Ostrel.Game.Models;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>The older upgrade window: a picture of the ship.</summary>
public sealed class ShipUpgradeMenu : ShipUpgradeWindow
{
    [Component] private Image imgShip = null!;

    protected override void Begin(ShipModel ship)
    {
        base.Begin(ship);
        imgShip.Picture.ShowShip(ship.Definition);
    }
}
