/*
 * Lists the player's active ships and keeps the panel as high as its rows need or the screen
 * allows. Open hooks up the vessel events and fills the list once by calling OnFleetChanged with
 * null. After that each change of the fleet runs the same method, while a change of focus only
 * turns the page and sets the speed-up switch.
 */
namespace Ostrel.Game.Windows;

/// <summary>The older list of the fleet. It opens with the ships on top that can still be called back.</summary>
public sealed class FleetOverview : FleetPanel
{
    private readonly UISignal1<object?> _controlSignal = new();
    private List<ShipModel> _activeShips = [];

    [Component] private ListControl lstShips = null!;
    [Component] private Group grpRoot = null!;
    [Component] private IHaveText lblCapacity = null!;
    [Component] private IBaseControl? grpCapacity;

    public FleetOverview() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Open()
    {
        (lstShips.ControlSignal, lstShips.ControlClass) = (_controlSignal, typeof(FleetRenderer));
        MapListener(Vessels, VesselsModelEvent.ShipStateChanged, OnFleetChanged);
        MapListener(Vessels, VesselsModelEvent.ShipActivated, OnFleetChanged);
        MapListener(Vessels, VesselsModelEvent.ShipRemoved, OnFleetChanged);
        MapListener(Vessels, VesselsModelEvent.ShipLevelChanged, OnFleetChanged);
        MapListener(Vessels, VesselsModelEvent.ShipFocused, OnShipFocused);
        OnFleetChanged(null);
    }

    private void OnFleetChanged(VesselsModelEvent? e)
    {
        // One time serves for all ships. At 1000 with a CancelTime of 30, ships sent at 975 and
        // 990 come first in that order; one sent at 900 gets int.MaxValue and is sorted by Trip
        // among the rest.
        var now = GameContext.SynchronizedTime.Timestamp;
        // Without the one that the club would lend him.
        _activeShips = Vessels.GetShips(onlyActive: true).Where(static ship => ship.ObjectId >= 1)
            .OrderBy(ship => FleetOrder.WasJustSent(ship, now) ? ship.SentTimestamp : int.MaxValue)
            .ThenBy(FleetOrder.Trip).ToList().KeepPlaces(lstShips.DataProvider?.Data);
        if (!Shows(lstShips, _activeShips))
            lstShips.DataProvider = ListProvider.CreateFrom(_activeShips);
        // The sizes and the capacity are renewed even if the rows stay the same, because a new
        // level can change a ship's capacity.
        var head = grpCapacity?.Height ?? 0;
        lstShips.Height = Math.Min(HeightOfRows(lstShips), RoomForPanel - grpRoot.Y - head - (head + lstShips.Y));
        grpRoot.Height = head + lstShips.Y + lstShips.Height;
        View.Fill(lblCapacity, _activeShips.Sum(static ship => ship.Capacity));
    }

    private void OnShipFocused(VesselsModelEvent e)
    {
        _controlSignal.Dispatch(null);
        // No ship in the event leaves the page alone and turns the switch off. With 5 rows a page,
        // index 7 leads to page 1; a ship that isn't listed counts as index 0.
        var ship = e.Ships is [var first, ..] ? first : null;
        if (ship is not null && Math.Max(0, _activeShips.IndexOf(ship)) / lstShips.ItemsPerPage is var page && page != lstShips.Page)
            lstShips.Page = page;
        View.SetSwitch("SPEED_UP", ship is { IsFocusedIn: true } && ShipActions.SpeedupPrice(ship) > 0);
    }
}
