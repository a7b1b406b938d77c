namespace Ostrel.Game.Windows;

/// <summary>A ship that is given away: picture, name, stars and figures.</summary>
public sealed class ShipPrize(IView view) : ViewPart(view)
{
    [Component] private Image imgShip = null!;
    [Component] private Label lblShipName = null!;

    /// <summary>False: there is no such ship. Level 0 stands for the player's own.</summary>
    public bool Show(int shipDefId, int playerLevel = 0)
    {
        if (GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, shipDefId) is not { } ship)
            return false;
        imgShip.Picture.ShowShip(ship);
        lblShipName.Text = ship.NameLoc.Localized();
        new Stars(View).ShowShip(ship, ship.StartLevel);
        new ShipStats(View).Show(ship, playerLevel);
        return true;
    }
}
