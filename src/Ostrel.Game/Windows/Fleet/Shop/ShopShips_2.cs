/*
 * Runs the ship shop whose details open as windows above it, and lets the player order and filter
 * his own ships. The order is kept in _myShipSortBy and the size in Data.SlotUsage; a change to
 * either forces SetState to MyShips, since the state may be that one already. Load then shows both
 * choices in the view, and Order supplies the sort keys. Two signals lead back here, one from the
 * list of sizes and one from the window of an owned ship.
 */
namespace Ostrel.Game.Windows;

/// <summary>The newer ship shop: details open in windows of their own, and the player sorts and filters his ships.</summary>
public sealed class ShopShips_2 : ShipShopWindow
{
    /// <summary>
    /// These values serve both as sort keys and as view states, since Load assigns them to
    /// View.CurrentState; a changed value needs a matching state in the view.
    /// </summary>
    public const string CapacityDesc = "CAPACITY_DESCENDING";
    public const string CapacityAsc = "CAPACITY_ASCENDING";
    public const string CrewDesc = "CREW_DESCENDING";
    public const string CrewAsc = "CREW_ASCENDING";

    /// <summary>The tap that opens the list of sizes must not close it again.</summary>
    private const int SlotListMilliseconds = 200;

    private readonly UISignal1<object?> _windowSignal = new(), _myShipsSlotsFilterSignal = new();

    [Component] private Button btnCapacity = null!, btnCrew = null!;
    [Component] private ToggleButton btnSlots = null!;
    [Component] private Label lblSlots = null!;
    [Component] private ListControl lstSlots = null!;

    private string _myShipSortBy = CapacityDesc;
    /// <summary>
    /// The timer's value when btnSlots was last switched; OnClickedOnStage measures from it.
    /// </summary>
    private double _showSlotList;

    protected override UIView OfferItem => UIView.ShopShipRenderer2;

    protected override UIView OwnedItem => UIView.ShopMyShipRenderer2;

    public override void Start()
    {
        base.Start();
        // The first press on a column sorts it descending and the next ascending. Coming from a
        // crew order, capacity starts with descending again.
        MapButton(btnCapacity, () => SortBy(_myShipSortBy == CapacityDesc ? CapacityAsc : CapacityDesc));
        MapButton(btnCrew, () => SortBy(_myShipSortBy == CrewDesc ? CrewAsc : CrewDesc));
        MapSignal(btnSlots.OnSelected, ToggleSlots);
        MapPanel(() => btnSlots.Selected, () => btnSlots.Selected = false);
        MapSignal(GameContext.UIFramework.OnMouseClick, OnClickedOnStage);
        MapSignal(_myShipsSlotsFilterSignal, OnSlotsFilterSignal);
        MapSignal(_windowSignal, OnWindowSignalTriggered);
        // Only the new ships are loaded again; the other states stay as they are.
        MapListener(GameContext.ContentSettings, ContentSettingsEvent.ContentVersionUpdate, _ =>
        {
            if (State == ShopShipsState.NewShips)
                SetState(State, force: true);
        });
        lstSlots.ControlSignal = _myShipsSlotsFilterSignal;
    }

    protected override void Load(string state, bool pageFocus)
    {
        base.Load(state, pageFocus);
        if (state != ShopShipsState.MyShips)
            return;
        // Three assignments for three separate things: the sort order, the column that is not in
        // use, and whether a size is chosen.
        View.CurrentState = _myShipSortBy;
        View.CurrentState = _myShipSortBy is CapacityDesc or CapacityAsc ? "CREW_OFF" : "CAPACITY_OFF";
        View.CurrentState = Data.SlotUsage == 0 ? "SLOTS_ALL" : "SLOTS_NOT_ALL";
        lblSlots.Text = UIText.Of(Data.SlotUsage);
        // Ships of sizes 2, 1 and 2 give the entries 1, 2 and 0. The 0 goes last and stands for
        // all sizes, as in the state above.
        var sizes = GameContext.VesselsModel.Ships.Select(static ship => ship.SlotUsage).Distinct().Order().Append(0).Cast<object>().ToList();
        lstSlots.Show<ShopMyShipsSlotsFilterRenderer>(sizes);
        // Taken after Show, so that it measures the rows just filled in.
        lstSlots.Height = lstSlots.ListSize;
    }

    /// <summary>
    /// The keys only break ties in the order that the caller has begun. Whichever way the chosen
    /// column runs, the other one is descending; the last arm serves CrewAsc.
    /// </summary>
    protected override IEnumerable<ShipModel> Order(IOrderedEnumerable<ShipModel> ships) => _myShipSortBy switch
    {
        CapacityDesc => ships.ThenByDescending(static ship => ship.Capacity).ThenByDescending(static ship => ship.Sailors),
        CapacityAsc => ships.ThenBy(static ship => ship.Capacity).ThenByDescending(static ship => ship.Sailors),
        CrewDesc => ships.ThenByDescending(static ship => ship.Sailors).ThenByDescending(static ship => ship.Capacity),
        _ => ships.ThenBy(static ship => ship.Sailors).ThenByDescending(static ship => ship.Capacity),
    };

    protected override void Open(ShipDTO offer, int index) => GameContext.UI.Show(UIView.ShopShipDetail2, UILayerType.Window2, offer);

    protected override void Open(ShipModel ship, int index) =>
        GameContext.UI.Show(UIView.ShopMyShipDetail2, UILayerType.Window2, new MyShipDetailData(ship, _windowSignal));

    private void SortBy(string order)
    {
        _myShipSortBy = order;
        // No row has a place to keep.
        LstMyShips.DataProvider = null;
        SetState(ShopShipsState.MyShips, force: true);
    }

    /// <summary>
    /// Closing sets the time too, but only a list that is open is tested against it.
    /// </summary>
    private void ToggleSlots(bool selected) => (_showSlotList, lstSlots.Visible) = (SynchronizedTime.GetTimer(), selected);

    /// <summary>
    /// A click 50 ms after the list opened is taken for the one that opened it and ignored; from
    /// 200 ms on, a click elsewhere closes the list by way of ToggleSlots.
    /// </summary>
    private void OnClickedOnStage(double x, double y)
    {
        // A tap on the list or on its button is theirs to answer.
        if (btnSlots.Selected && SynchronizedTime.GetTimer() - _showSlotList >= SlotListMilliseconds && !lstSlots.Covers(x, y) && !btnSlots.Covers(x, y))
            btnSlots.Selected = false;
    }

    private void OnSlotsFilterSignal(object? chosen)
    {
        // Comes before the check, so that the list closes even when the size already in use is
        // chosen again.
        btnSlots.Selected = false;
        if (chosen is not int slotUsage || slotUsage == Data.SlotUsage)
            return;
        Data.SlotUsage = slotUsage;
        SetState(ShopShipsState.MyShips, force: true);
    }

    /// <summary>Null says that the fleet has changed; anything else that the shop is done with.</summary>
    private void OnWindowSignalTriggered(object? value)
    {
        if (value is not null)
        {
            Close();
            return;
        }
        // Forced, because the state stays the same while the fleet behind it has changed.
        SetState(State!, pageFocus: State != ShopShipsState.MyShips, force: true);
        UpdateSlotUsage();
    }
}
