namespace Ostrel.Game.Windows;

/// <summary>Says of a ship that is for sale that she will go to the depot, because the port has not enough berths for her.</summary>
public sealed class BerthNote(IView view) : ViewPart(view)
{
    [Component] private Label? lblNoBerth, lblBerthNote, lblBought;

    /// <summary>Words for a ship that does not fit into the port: with one berth free, a large one still finds none.</summary>
    /// <param name="full">The text for a port without any free berth.</param>
    /// <param name="tooSmall">The text for a port with some, but fewer than she needs: both numbers stand in it.</param>
    public static string Explain(ShipDefinition ship, string full, string tooSmall) =>
        ShipActions.FreeBerths < 1 ? full.Localized() : tooSmall.Localized(ship.SlotUsage, ShipActions.FreeBerths);

    /// <summary>Her button says it too: who buys in a hurry reads nothing else.</summary>
    public void Show(ShipDefinition ship, bool isForSale)
    {
        var isShort = isForSale && !ShipActions.HasRoomFor(ship);
        View.SetSwitch("BERTH", !isShort);
        if (!isShort)
            return;
        lblNoBerth?.Text = Explain(ship, "SHIP_BERTHS_TAKEN", "SHIP_BERTHS_SHORT");
        lblBerthNote?.Text = Explain(ship, "SHIP_NO_BERTH", "SHIP_SHORT_BERTH");
    }

    /// <summary>Tells the new owner where she is.</summary>
    /// <returns>Whether she waits in the depot.</returns>
    public bool ShowBought(ShipModel ship)
    {
        lblBought?.Text = (ship.IsActive ? "SHIP_BOUGHT" : "SHIP_BOUGHT_STORED").Localized();
        return !ship.IsActive;
    }
}
