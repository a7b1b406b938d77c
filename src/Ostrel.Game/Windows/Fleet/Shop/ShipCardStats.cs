namespace Ostrel.Game.Windows;

/// <summary>Name, picture and figures on the card of a ship.</summary>
public sealed class ShipCardStats(IView view) : ViewPart(view)
{
    [Component] private Image imgShip = null!;
    [Component] private IHaveText lblName = null!;
    [Component] private IHaveText? lblTaxNumber, lblTaxNumberMax, lblCapacityNumber, lblCapacityNumberMax, lblSlotUsageNumber;

    /// <summary>The picture of the ship shown before goes at once, however long this one takes to load.</summary>
    public void Show(ShipDefinition ship)
    {
        if (imgShip.Picture.Thumbnail?.TextureName != ship.TextureShop)
            imgShip.Picture.Clear();
        imgShip.Picture.ShowShip(ship);
        lblName.Text = ship.NameLoc.Localized();
        View.Fill(lblSlotUsageNumber, ship.SlotUsage);
    }

    public void ShowFigures(int tax, int taxMax, int capacity, int capacityMax)
    {
        View.Fill(lblTaxNumber, tax);
        View.Fill(lblTaxNumberMax, taxMax);
        View.Fill(lblCapacityNumber, capacity);
        View.Fill(lblCapacityNumberMax, capacityMax);
    }
}
