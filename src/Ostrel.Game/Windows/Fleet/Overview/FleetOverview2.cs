/*
 * Shows the fleet's rows, the sums above them and the button that unloads many ships at once. Open
 * creates the FleetContext, connects its signals and ends with Show. From then on fleet events
 * replace the list through UpdateList, while OnSortNeeded goes through SortList, which replaces it
 * only if the rows differ. Hide and Show merely switch the panel: the context and the listeners
 * live on in between, and IsHidden decides whether the old places of the rows still count.
 */
namespace Ostrel.Game.Windows;

/// <summary>The whole fleet beside the sea map. Its close button only hides it; it ends when the player goes to the city.</summary>
public sealed class FleetOverview2 : FleetPanel
{
    private readonly UISignal1<object?> _signal = new();
    private FleetContext? _context;
    private KeyboardTrait? _keyboard;
    private FleetCollectAllController? _fleetCollectAll;

    [Component] private Button btnAddShip = null!, btnCollectAll = null!;
    [Component] private ListControl lstShips = null!;
    [Component] private Group grpRoot = null!;
    [Component] private IBaseControl grpCollectAll = null!;
    [Component] private IHaveText lblCapacity = null!, lblSlotsShips = null!;
    [Component] private IHaveText? lblShips;
    [Component] private NestedView nvCollectAll = null!;

    /// <summary>After every refresh of the list.</summary>
    public UISignal0 ListUpdateSignal { get; } = new();

    /// <summary>The one that waits for a ship, if any.</summary>
    public MapLocationModel? Place { get; set; }

    /// <summary>It may still be on its way out of sight.</summary>
    public bool IsHidden { get; private set; }

    /// <summary>
    /// Set by Open. Show, which can be called from outside earlier, checks the field first.
    /// </summary>
    private FleetContext Fleet => _context!;

    private IEnumerable<object?>? Rows => IsHidden ? null : lstShips.DataProvider?.Data;

    public static void OpenShipShop()
    {
        PlayFx(FxKey.UiClicked);
        ShipShop.OpenForFreeBerth();
    }

    public void Show()
    {
        if (_context is null)
            return;
        // This must come before SetShown: while IsHidden still holds, Rows is null and the list
        // starts in fresh order. An open panel passes its rows, which keep their places.
        UpdateList(Fleet.NewProvider(Rows));
        SetShown(true);
    }

    public void Hide()
    {
        Place = null;
        Fleet.TreasureAndCargoOnTop = false;
        Fleet.Deselect();
        SetShown(false);
    }

    public void ScrollToShip(ShipModel ship)
    {
        if (lstShips.DataProvider?.GetItemIndex(ship) is > 0 and var index)
            lstShips.ScrollToItem(index);
    }

    public FleetRenderer2? GetRenderer(ShipModel ship) =>
        lstShips.Rows<FleetRenderer2>().FirstOrDefault(row => row.Ship == ship);

    /// <summary>
    /// Takes back what SetShown told the map; otherwise it would go on hiding ships and keeping an
    /// edge for a panel that has ended.
    /// </summary>
    public override void Stop()
    {
        if (GameContext.MapScreen is { } map)
            (map.HideShips, map.ListEdge) = (false, 0);
        ListUpdateSignal.RemoveAll();
        base.Stop();
    }

    protected override void Open()
    {
        _context = Own(new FleetContext());
        (lstShips.RendererContext, lstShips.ControlSignal, lstShips.ControlClass) = (Fleet, _signal, typeof(FleetRenderer2));
        MapSignal(_signal, _ => OnShipChosen());
        MapButton(btnAddShip, OpenShipShop);
        MapButton(btnCollectAll, OnBtnCollectAll);
        MapListener(Vessels, VesselsModelEvent.ShipActivated, OnFleetChanged);
        MapListener(Vessels, VesselsModelEvent.ShipRemoved, OnFleetChanged);
        MapListener(Vessels, VesselsModelEvent.ShipLevelChanged, OnFleetChanged);
        MapSignal(Fleet.OnSortNeeded, SortList);
        MapSignal(Fleet.OnWidthChange, UpdateWidth);
        MapSignal(Fleet.OnCollectAll, UpdateCollectAll);
        MapSignal(GameContext.NativeStage.OnResize, (_, _) => UpdateListSize());
        // Last, because building the provider dispatches OnCollectAll, and only a connected
        // UpdateCollectAll gives the button its first state.
        Show();
    }

    private void SetShown(bool shown)
    {
        // At the first opening IsHidden is false, so nothing slides here; FleetPanel.Start does
        // that after Open. On the way out IsHidden turns true at once, but grpRoot stays visible
        // until the slide is complete.
        if (shown && IsHidden)
            SlideIn();
        else if (!shown && !IsHidden)
            SlideOut(() => grpRoot.Visible = nvCollectAll.Visible = false);
        IsHidden = !shown;
        grpRoot.Visible |= shown;
        if (View.Root!.NativePart is GUIElement panel)
            panel.MouseChildren = shown;
        // Only a shown panel listens to the keyboard. Showing it twice adds no second trait, and
        // the field is emptied below so that the next Show adds a new one.
        if (shown)
            _keyboard ??= AddTrait(KeyboardTrait.CloseStatic().SetCloseMethod(OnBtnClose));
        else if (_keyboard is not null)
            RemoveTrait(_keyboard);
        _keyboard = shown ? _keyboard : null;
        if (GameContext.MapScreen is { } map)
            (map.HideShips, map.ListEdge) = (shown, shown ? grpRoot.X + grpRoot.Width : 0);
    }

    private void OnFleetChanged(VesselsModelEvent e) => UpdateList(Fleet.NewProvider(Rows));

    private void SortList()
    {
        var rows = Fleet.NewProvider(Rows);
        if (!Shows(lstShips, rows.Data!))
            UpdateList(rows);
    }

    private void UpdateList(ListProvider rows)
    {
        // The rows go in first, because the height is reckoned from the provider's length.
        lstShips.DataProvider = rows;
        UpdateListSize();
        UpdateWidth();
        View.Fill(lblCapacity, Fleet.FleetCapacity);
        View.Fill(lblShips, Fleet.ActiveShips.Count);
        View.CurrentState = Fleet.UsedSlots < Fleet.AvailableSlots ? "ADD_SHIP" : "FLEET_FULL";
        lblSlotsShips.Text = $"{Utils.FormatNumber(Fleet.UsedSlots)}/{Utils.FormatNumber(Fleet.AvailableSlots)}";
        ListUpdateSignal.Dispatch();
    }

    private void UpdateListSize()
    {
        // With the list at 40 and a visible button of 50, around is 90. If the rows need 600, the
        // room is 570 and grpRoot.Y is 20, the list gets 460 and the group 550, or more if the
        // open dialog is higher.
        var around = (grpCollectAll.Visible ? grpCollectAll.Height : 0) + lstShips.Y;
        lstShips.Height = Math.Min(HeightOfRows(lstShips), RoomForPanel - around - grpRoot.Y);
        grpRoot.Height = Math.Max(around + lstShips.Height, _fleetCollectAll?.Height ?? 0);
    }

    private void UpdateWidth()
    {
        View.SetSwitch("CAPTAINS", FleetContext.ShowCaptainBar);
        View.SetSwitch("CANCELABLE", Fleet.IsAnyCancelable());
    }

    private void UpdateCollectAll()
    {
        // The new state may show or hide the button's group, which changes the room left for the
        // list.
        var wasShown = grpCollectAll.Visible;
        View.CurrentState = CollectAllButton.State(ShipActions.Collectable.Count > 0);
        if (grpCollectAll.Visible != wasShown)
            UpdateListSize();
    }

    private void OnBtnCollectAll()
    {
        var back = ShipActions.Collectable;
        if (!CollectAllButton.Press(btnCollectAll, back.Count > 0))
            return;
        // Set before unloading, so that a provider built meanwhile already lifts the chests. While
        // ShipsOnTop is still null afterwards, none has done so, and SortList builds one.
        Fleet.TreasureAndCargoOnTop = true;
        lstShips.ScrollPosition = 0;
        (_fleetCollectAll ??= Own(new FleetCollectAllController(nvCollectAll, UpdateListSize))).UpdateView(back);
        if (Fleet.TreasureAndCargoOnTop && Fleet.ShipsOnTop is null)
            SortList();
    }

    private void OnShipChosen()
    {
        // Read before Hide, which clears it.
        var place = Place;
        Hide();
        if (place is not null)
            GameContext.Control.Map?.ReturnTo(place);
    }

    /// <summary>
    /// Hides instead of closing, so that a later Show finds the context and its listeners in place.
    /// </summary>
    private void OnBtnClose()
    {
        PlayFx(FxKey.UiClose);
        Hide();
    }
}
