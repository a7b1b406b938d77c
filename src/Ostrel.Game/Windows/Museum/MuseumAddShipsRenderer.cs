namespace Ostrel.Game.Windows;

/// <summary>A ship of the depot that the museum would take, with the experience that it brings.</summary>
public sealed class MuseumAddShipsRenderer : Row<ShipModel>
{
    /// <summary>Below it the player is asked to think of upgrading the ship first.</summary>
    private const int WorthyLevel = 5;

    [Component] private IHaveText lblTaxNumber = null!, lblCapacityNumber = null!, lblXp = null!;
    [Component] private Button btnPlace = null!, btnUpgrade = null!;

    protected override void Begin(ShipModel ship)
    {
        MapButton(btnPlace, () => Tell(new MuseumRequest(MuseumWindowSignal.MuseumConfirmation, ship)));
        MapButton(btnUpgrade, () => Tell(new MuseumRequest(MuseumWindowSignal.UpgradeShip, ship)));
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipLevelChanged, Redraw);
    }

    protected override void Draw(ShipModel ship)
    {
        // Small ships have fewer levels than that.
        var wantsUpgrade = ship.UpgradeLevel < WorthyLevel && !ship.Definition.TokenUpgrade && ShipActions.CanUpgrade(ship);
        View.CurrentState = wantsUpgrade ? "UPGRADE" : "default";
        new ShipCardStats(View).Show(ship.Definition);
        new Stars(View, gap: 1).ShowShip(ship.Definition, ship.Level);
        View.Fill(lblTaxNumber, ship.Sailors);
        View.Fill(lblCapacityNumber, ship.Capacity);
        lblXp.Text = "+ " + Utils.FormatNumber(ship.GetMuseumXp());

        var marks = new ShopMarks(View);
        marks.ShowId(UIText.Of(ship.ObjectId));
        marks.ShowNew(ship.Definition);
    }
}
