/*
 * Writes a ship's name, crew, capacity, berths and stars into the row, for offers and the
 * subscription too, and sets the states of the upgrade and depot buttons from the checks in
 * ShipActions.
 */
namespace Ostrel.Game.Windows;

/// <summary>Name, figures and stars of a ship, and whether it can be upgraded or laid up.</summary>
public sealed class ShipStatsManager(FleetRenderer2 parent) : FleetManager(parent)
{
    private readonly ShipStats _stats = new(parent.View);
    private readonly Stars _stars = new(parent.View);

    [Component] private IHaveText lblShipName = null!;
    [Component] private Group grpStars = null!;

    public void Update()
    {
        lblShipName.Text = Ship.NameLoc.Localized();
        _stats.Show(Ship.GetSailors(Ship.SailorsUpgradeLevel), 0, Ship.GetCapacity(Ship.CapacityUpgradeLevel), 0, Ship.SlotUsage);
        // Only the group is hidden for a subscription ship; the stars in it are still set below.
        grpStars.Visible = !Ship.IsSubscription;
        _stars.ShowShip(Ship.Definition, Ship.UpgradeLevel);
        View.CurrentState = ShipActions.CanUpgrade(Ship) ? "UPGRADE_ENABLED" : "UPGRADE_DISABLED";
        View.CurrentState = ShipActions.CanGoToDepot(Ship) ? "DEPOT_ENABLED" : "DEPOT_DISABLED";
    }
}
