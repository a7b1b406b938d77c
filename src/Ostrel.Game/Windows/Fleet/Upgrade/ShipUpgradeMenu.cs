namespace Ostrel.Game.Windows;

/// <summary>The older upgrade window: a picture of the ship, and the player's stock of just what its next level costs.</summary>
public sealed class ShipUpgradeMenu : ShipUpgradeWindow
{
    [Component] private Image imgShip = null!;

    public ShipUpgradeMenu() => AddTrait(new MaterialToolbarShipUpgrade());

    protected override void Begin(ShipModel ship)
    {
        base.Begin(ship);
        imgShip.Picture.ShowShip(ship.Definition);
    }
}
