/*
 * Explains in the older layout why a place cannot be visited: too low a level, too few sailors or
 * too few slots. Each reason has its own override, and they share the numbered labels, whose
 * meaning changes with the reason.
 */
namespace Ostrel.Game.Windows;

public sealed class DestinationUnableToVisit : BaseUnableToVisit
{
    [Component] private Label lblLine1 = null!, lblLine2 = null!, lblLine3 = null!;
    [Component] private Label lblLevel = null!, lblSlots = null!, lblRequirement = null!;
    [Component] private Image imgShip = null!;

    protected override void Begin(MapLocationModel place)
    {
        base.Begin(place);
        lblSlots.Text = UIText.Of(place.Slots);
    }

    protected override void ShowLevel(MapLocationModel place)
    {
        imgShip.Picture.Show(Thumbnail.MapLocation, place.Texture);
        View.Fill(lblLevel, place.ReqPlayerLevel);
        View.Fill(lblRequirement, place.ReqPlayerLevel);
    }

    /// <summary>
    /// Here the first line is the sailors needed by this ship and the second the crew it has.
    /// </summary>
    protected override void ShowCrew(MapLocationModel place, ShipModel ship)
    {
        lblLine1.Text = Utils.FormatNumber(place.SailorsFor(ship));
        lblLine2.Text = Utils.FormatNumber(ship.Crew);
    }

    /// <summary>
    /// Here the lines are the ship's capacity, crew and slot usage, and the requirement is the
    /// place's slots.
    /// </summary>
    protected override void ShowSlots(MapLocationModel place, ShipModel ship)
    {
        imgShip.Picture.ShowShip(ship.Definition);
        lblLine1.Text = Utils.FormatNumber(ship.Capacity);
        lblLine2.Text = Utils.FormatNumber(ship.Crew);
        lblLine3.Text = UIText.Of(ship.SlotUsage);
        View.Fill(lblRequirement, place.Slots);
    }
}
