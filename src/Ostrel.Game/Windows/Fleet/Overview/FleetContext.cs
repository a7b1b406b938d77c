/*
 * Builds the rows of the fleet's panel and turns events of the captain, offer, vessel and
 * subscription models into signals. NewProvider is the centre: it sorts the ships, refreshes the
 * sums, picks the row that goes on top and leaves the state that IsOffer, IsSubscription and
 * IsAddShip read by row index. The event handlers don't rebuild the list themselves: they dispatch
 * signals, and on OnSortNeeded FleetOverview2 asks for a new provider. Dispose ends the object
 * together with its signals.
 */
namespace Ostrel.Game.Windows;

/// <summary>What the fleet's panel and its rows share: the rows themselves, the sums of the head, and the signals that redraw them.</summary>
public sealed class FleetContext : BaseController, IDisposable
{
    /// <summary>The item of the row that leads to the shipyard.</summary>
    public static readonly object Empty = new();

    private static readonly Logger Log = Logger.Of<FleetContext>();

    private SpecialOffer? _offer;
    private ShipModel? _subscriptionOffer;
    private int _subUsedSlots;

    public FleetContext()
    {
        MapTrigger(OnTick.Dispatch, 1, repeat: true);
        foreach (var type in (EventType<CaptainsModelEvent>[])[
            CaptainsModelEvent.CaptainUnassign, CaptainsModelEvent.CaptainAssigned, CaptainsModelEvent.CaptainAdded,
            CaptainsModelEvent.CaptainSold, CaptainsModelEvent.CaptainConsumed])
        {
            MapListener(GameContext.CaptainsModel, type, OnCaptainChanged);
        }
        foreach (var type in (EventType<CaptainsNewModelEvent>[])[
            CaptainsNewModelEvent.CaptainUnassign, CaptainsNewModelEvent.CaptainAssigned,
            CaptainsNewModelEvent.CaptainLeveluped, CaptainsNewModelEvent.CaptainTieruped])
        {
            MapListener(GameContext.CaptainsNewModel, type, OnCaptainChanged);
        }
        MapListener(GameContext.OffersModel, OffersModelEvent.ShipStateChanged, OnOfferUpdated);
        MapListener(GameContext.OffersModel, OffersModelEvent.ItemsOfferCargoAdded, OnOfferUpdated);
        // The listeners only hear later changes, so the offer that runs now is fetched here.
        // Nobody listens to OnSortNeeded yet.
        OnOfferUpdated(null);
        MapListener(Vessels, VesselsModelEvent.ShipCargoClaimed, OnShipCargoClaimed);
        MapListener(Vessels, VesselsModelEvent.ShipStateChanged, OnShipStateChanged);
        MapListener(GameContext.Subscription, SubscriptionModelEvent.Updated, OnSubscriptionUpdated);
    }

    /// <summary>
    /// With the new captains enabled only the tavern counts. Without them one captain is enough,
    /// even before the tavern stands.
    /// </summary>
    public static bool ShowCaptainBar => GameContext.BuildablesModel.TavernBuilt
        || (!GameContext.Features.IsEnabled(Feature.NewCaptains) && GameContext.CaptainsModel.CaptainCount > 0);

    public UISignal0 OnSelected { get; } = new();

    public UISignal0 OnSortNeeded { get; } = new();

    public UISignal0 OnWidthChange { get; } = new();

    public UISignal0 OnCollectAll { get; } = new();

    public UISignal0 OnTick { get; } = new();

    public UISignal0 OnCaptain { get; } = new();

    public ShipModel? Selected { get; private set; }

    public List<ShipModel> ActiveShips { get; private set; } = [];

    /// <summary>Wrecks and treasures are left over when all is unloaded at once; while this holds, their ships stand first.</summary>
    public bool TreasureAndCargoOnTop { get; set; }

    /// <summary>
    /// Null until a provider built with TreasureAndCargoOnTop finds such ships, and again once the
    /// last of them is unloaded.
    /// </summary>
    public List<ShipModel>? ShipsOnTop { get; private set; }

    public int UsedSlots { get; private set; }

    public int AvailableSlots { get; private set; }

    public int FleetCapacity { get; private set; }

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    private static VesselsModel Vessels => GameContext.VesselsModel;

    /// <param name="shown">The rows of a panel that is open already. They keep their places.</param>
    public ListProvider NewProvider(IEnumerable<object?>? shown)
    {
        ActiveShips = Vessels.GetShips(onlyActive: true).OrderBy(FleetOrder.Trip).ToList().KeepPlaces(shown);
        (UsedSlots, AvailableSlots) = (Vessels.GetSlotUsage(), GameContext.GameValue.ShipSlots);
        (_subscriptionOffer, _subUsedSlots) = (null, 0);
        // An id below 1 marks a ship that is only offered. It counts for no capacity, and gets a
        // row only as the top one.
        var ships = ActiveShips.FindAll(static ship => ship.ObjectId >= 1);
        FleetCapacity = ships.Sum(static ship => ship.Capacity);
        if (ActiveShips.FindLast(static ship => ship.IsFocusedIn) is { } focused)
            SetSelected(focused);
        if (TreasureAndCargoOnTop)
            KeepOnTop(MoveCollectableTreasureAndWrecksToTheTop(ships));
        // Listeners run before the new rows are in the list, so what they measure still belongs to
        // the old ones. UpdateList measures again afterwards.
        OnCollectAll.Dispatch();

        if (Vessels.GetSubscriptionShip() is { } lent)
        {
            // A lent ship already in service only adds its slots. One that is merely offered takes
            // the top row if no special offer holds it, and leaves ActiveShips so that it isn't
            // counted there.
            if (lent.ObjectId >= 1)
                _subUsedSlots = lent.SlotUsage;
            else if (_offer is null)
                ActiveShips.Remove(_subscriptionOffer = lent);
        }
        List<object?> rows = [.. ships];
        if ((_offer?.Ship ?? _subscriptionOffer) is { } top)
            rows.Insert(0, top);
        // With no slot in use the row to the shipyard comes last. IsAddShip expects it at index 1
        // below an offer, otherwise at 0.
        if (UsedSlots + _subUsedSlots == 0)
            rows.Add(Empty);
        return ListProvider.CreateFrom(rows);
    }

    public void SetSelected(ShipModel? ship)
    {
        // NewProvider passes the focused ship at every refresh; this return keeps an unchanged
        // choice from sending the signals again.
        if (ship == Selected)
            return;
        Selected = ship;
        OnSelected.Dispatch();
        OnWidthChange.Dispatch();
    }

    /// <summary>No ship is selected any more, and the map follows none.</summary>
    public void Deselect()
    {
        // The focus goes first, because NewProvider would select a ship again that is still
        // focused.
        Vessels.SetFocusOnShip();
        SetSelected(null);
    }

    public bool IsOffer(int index) => index == 0 && _offer is not null;

    public bool IsSubscription(int index) => index == 0 && _subscriptionOffer is not null;

    public string? GetOfferType(int index) => index == 0 ? _offer?.OfferState : null;

    public int GetEndTime(int index) => index == 0 ? _offer?.EndTime ?? 0 : 0;

    public bool IsAddShip(int index) => UsedSlots + _subUsedSlots == 0 && index == (IsOffer(0) || IsSubscription(0) ? 1 : 0);

    public bool IsAnyCancelable() => ActiveShips.Exists(static ship => Now < ship.SentTimestamp + FleetOrder.CancelTime);

    public void Dispose()
    {
        Stop();
        foreach (var signal in (UISignal0[])[OnSortNeeded, OnSelected, OnTick, OnCaptain, OnWidthChange, OnCollectAll])
            signal.RemoveAll();
    }

    private static List<ShipModel> MoveCollectableTreasureAndWrecksToTheTop(List<ShipModel> shipPool)
    {
        // If T1 and T2 hold chests, A, T1, B, T2 becomes T2, T1, A, B: each is put at the very
        // top, so a later one ends above an earlier one. ToList settles who must move before the
        // first move shifts the rows.
        var moved = shipPool.FindAll(static ship => ShipActions.CanUnload(ship) && !ShipActions.IsCollectable(ship));
        // Those that an open panel shows there already don't change places.
        foreach (var ship in moved.Where((ship, row) => shipPool[row] != ship).ToList())
        {
            shipPool.Remove(ship);
            shipPool.Insert(0, ship);
        }
        return moved;
    }

    /// <summary>
    /// Flag and list change together here, so an empty list also ends the mode.
    /// </summary>
    private void KeepOnTop(List<ShipModel> ships) => (TreasureAndCargoOnTop, ShipsOnTop) = ships.Count > 0 ? (true, ships) : (false, null);

    private void OnCaptainChanged(ContextEvent e)
    {
        OnCaptain.Dispatch();
        OnWidthChange.Dispatch();
    }

    private void OnOfferUpdated(ContextEvent? e)
    {
        _offer = SpecialOffer.GetCurrent();
        if (_offer is null)
            Log.Info("No offer is active.");
        else
            Log.Info("Current offer is {0}", _offer.OfferState);
        OnSortNeeded.Dispatch();
    }

    private void OnSubscriptionUpdated(ContextEvent e)
    {
        OnSortNeeded.Dispatch();
        OnCollectAll.Dispatch();
    }

    /// <summary>
    /// When the last ship on top is unloaded, KeepOnTop gets an empty list, and the next provider
    /// lifts none.
    /// </summary>
    private void OnShipCargoClaimed(VesselsModelEvent e)
    {
        var ship = e.ShipCargo[0].Ship;
        OnCollectAll.Dispatch();
        if (TreasureAndCargoOnTop && ShipsOnTop is { } onTop && onTop.Remove(ship))
            KeepOnTop(onTop);
    }

    private void OnShipStateChanged(VesselsModelEvent e)
    {
        var ship = e.Ships[0];
        if (ShipActions.IsCollectable(ship))
            OnCollectAll.Dispatch();
        // Not at once: the list may be in the middle of handing out its rows.
        else if (ship.State == ShipState.ToDepot)
            MapTrigger(OnSortNeeded.Dispatch, 0);
    }
}
