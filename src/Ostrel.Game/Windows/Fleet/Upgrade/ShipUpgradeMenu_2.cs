namespace Ostrel.Game.Windows;

/// <summary>The newer upgrade window, in which the ship may turn as a model.</summary>
public sealed class ShipUpgradeMenu_2 : ShipUpgradeWindow
{
    protected override void Begin(ShipModel ship)
    {
        base.Begin(ship);
        new ShipPortrait(View).Show(ship.Definition);
    }
}
