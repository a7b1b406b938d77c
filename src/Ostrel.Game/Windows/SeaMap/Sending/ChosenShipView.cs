namespace Ostrel.Game.Windows;

/// <summary>Picture, name and figures of the ship that an older window would send.</summary>
public sealed class ChosenShipView(IView view) : ViewPart(view)
{
    private readonly ShipStats _stats = new(view);

    [Component] private Image imgShip = null!;
    [Component] private Label lblShipName = null!;

    /// <summary>Without a ship the layout hides it all.</summary>
    public void Show(ShipModel? ship)
    {
        if (ship is null)
            return;
        imgShip.Picture.ShowShip(ship.Definition);
        lblShipName.Text = ship.NameLoc.Localized();
        _stats.Show(ship.Sailors, ship.Sailors, ship.Capacity, ship.Capacity, ship.SlotUsage);
    }
}
