/*
 * Explains in the newer layout why a place cannot be visited. Level, crew and slots differ in the
 * number required, and the two reasons that concern a ship share one method for its picture and
 * figures.
 */
namespace Ostrel.Game.Windows;

public sealed class DestinationUnableToVisit2 : BaseUnableToVisit
{
    [Component] private Label lblFlavourLoc = null!, lblRequired = null!, lblCrew = null!, lblCapacity = null!, lblSlots = null!;
    [Component] private Image imgRequirement = null!;

    protected override void ShowLevel(MapLocationModel place)
    {
        imgRequirement.Picture.Show(Thumbnail.MapLocation, place.Texture);
        ShowRequired(place.ReqPlayerLevel);
    }

    protected override void ShowSlots(MapLocationModel place, ShipModel ship) => Show(ship, place.Slots);

    /// <summary>
    /// The number needed depends on the ship as well as on the place.
    /// </summary>
    protected override void ShowCrew(MapLocationModel place, ShipModel ship) => Show(ship, place.SailorsFor(ship));

    private void Show(ShipModel ship, int required)
    {
        ShowRequired(required);
        imgRequirement.Picture.ShowShip(ship.Definition);
        View.Fill(lblCapacity, ship.Capacity);
        View.Fill(lblCrew, ship.Crew);
        View.Fill(lblSlots, ship.SlotUsage);
    }

    /// <summary>
    /// The same number goes into the label and into the sentence, so both must be filled together.
    /// </summary>
    private void ShowRequired(int required)
    {
        View.Fill(lblRequired, required);
        View.Fill(lblFlavourLoc, required);
    }
}
