namespace Ostrel.Game.Windows;

/// <summary>What both ship shops have: the tabs, the list of ships for sale and the list of the player's own.</summary>
public abstract class ShipShopWindow : Window<ShopShipsConfig>
{
    /// <summary>As a page: the list stays where it is.</summary>
    protected const int KeepPosition = -1;

    private readonly PagingButtons _paging = new();

    [Component] private Label lblTitle = null!, lblEmptyMyShips = null!;
    [Component] private ListControl lstMyShips = null!, lstShopShips = null!;
    [Component] private ListSlider? sldShopShips;
    [Component] private Button btnClose = null!;

    private ShipShopTabs _tabs = null!;
    private EventModel? _activeEvent;
    private List<ShipDTO> _itemsDTO = [];
    private List<ShipModel> _ships = [];
    private ShipModel? _newShip;

    protected ShipShopWindow()
    {
        AddTrait(KeyboardTrait.CloseStatic().SetCloseMethod(OnBtnClose));
        AddTrait(new MaterialToolbar());
        AddTrait(_paging);
    }

    public ListControl LstShopShips => lstShopShips;

    public Button BtnClose => btnClose;

    /// <summary>One of <see cref="ShopShipsState"/>.</summary>
    public string? State { get; private set; }

    /// <summary>The page of the two main lists that is shown, or that the next one opens on.</summary>
    protected int MainPage { get; set; }

    /// <summary>What the rows of all lists tell the window.</summary>
    protected UISignal1<object?> Signal { get; } = new();

    protected IReadOnlyList<ShipDTO> Offers => _itemsDTO;

    protected IReadOnlyList<ShipModel> Ships => _ships;

    protected ListControl LstMyShips => lstMyShips;

    /// <summary>The list that the arrows turn.</summary>
    protected virtual ListControl ShownList => MainList;

    protected abstract UIView OfferItem { get; }

    protected abstract UIView OwnedItem { get; }

    private ListControl MainList => State == ShopShipsState.MyShips ? lstMyShips : lstShopShips;

    public override void Start()
    {
        base.Start();
        PlayFx(FxKey.UiOpen);
        _tabs = Own(new ShipShopTabs(View, OnSelectedFilterChanged));
        MapSignal(Signal, OnSignalTriggered);
        MapSignal(lstMyShips.OnScrollPositionChanged, OnMainPositionChanged);
        MapSignal(lstShopShips.OnScrollPositionChanged, OnMainPositionChanged);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipStateChanged, _ => UpdateSlotUsage());
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipAdded, OnShipAdded);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipRemoved, _ => ReloadOwned());
        MapListener(GameContext.NotificationModel, NotificationModelEvent.Update, _ => _tabs.SetNotifications());
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, _ => RefreshOffers());
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, _ => RefreshOffers());
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsActivated, _ => OnEventsChanged());
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, _ => OnEventsChanged());
        UpdateSlotUsage();
    }

    protected override void Begin(ShopShipsConfig config)
    {
        MainPage = 0;
        _activeEvent = FindEventWithShips();
        var missing = config.State == ShopShipsState.EventShips && _activeEvent is null;
        SetState(missing ? ShopShipsState.Ships : config.State, pageFocus: true);
    }

    /// <param name="pageFocus">The list opens where the player most likely wants to look.</param>
    /// <param name="force">Loads the list anew though the state stays.</param>
    protected void SetState(string state, bool pageFocus = false, bool force = false)
    {
        if (state == State && !force)
            return;

        // First, because choosing its tab leads here again.
        State = state;
        View.CurrentState = state switch
        {
            ShopShipsState.MyShips or ShopShipsState.MyShipDetail => state,
            ShopShipsState.ShipDetail or ShopShipsState.EventShipDetail => ShopShipsState.ShipDetail,
            _ => ShopShipsState.Ships,
        };
        _tabs.Show(state, hasEvent: _activeEvent is not null);
        Load(state, pageFocus);
        lblEmptyMyShips.Visible = state == ShopShipsState.MyShips && _ships.Count == 0;
        _tabs.SetNotifications();
        _paging.Follow(ShownList);
    }

    protected virtual void Load(string state, bool pageFocus)
    {
        switch (state)
        {
            case ShopShipsState.Ships:
                LoadOffers("SPSS002", DTOUtil.GetShipDTO(), pageFocus);
                break;
            case ShopShipsState.EventShips when _activeEvent is { } running:
                LoadOffers(running.NameLoc, DTOUtil.GetShipDTO(running.DefId), pageFocus);
                break;
            case ShopShipsState.NewShips:
                LoadOffers("SPSS025", DTOUtil.GetNewShipDTO(), pageFocus: false);
                break;
            case ShopShipsState.MyShips:
                LoadOwned(pageFocus);
                break;
        }
    }

    protected void Fill<TRow>(ListControl list, UIView rowView, IEnumerable<object?> items, int page)
        where TRow : BaseListController, new()
    {
        list.DataProvider = null;
        list.ControlSignal = Signal;
        list.UpdateListNew<TRow>(rowView.ModelName).UpdateProviderPage(ListProvider.CreateFrom(items), page);
    }

    /// <summary>Other ships may be for sale now.</summary>
    protected virtual void Reload()
    {
        var isOver = _activeEvent is null && State == ShopShipsState.EventShips;
        SetState(isOver ? ShopShipsState.Ships : State!, pageFocus: isOver, force: true);
    }

    protected void UpdateSlotUsage() => _tabs.UpdateSlotUsage();

    /// <summary>The page with the ship that he was led to, or the last one that his level allows.</summary>
    protected int GetPageForPlayer()
    {
        if (_itemsDTO.FindIndex(ship => ship.DefId == Data.OfferDefId) is >= 0 and var asked)
            return asked / lstShopShips.ItemsPerPage;
        var allowed = _itemsDTO.TakeWhile(static ship => ship.PlayerLevel <= GameContext.PlayerModel.Level).Count();
        return allowed == 0 ? KeepPosition : (allowed - 1) / lstShopShips.ItemsPerPage;
    }

    /// <summary>Within the three groups that both shops keep apart: the lent ship, those in service, those in the depot.</summary>
    protected abstract IEnumerable<ShipModel> Order(IOrderedEnumerable<ShipModel> ships);

    protected abstract void Open(ShipDTO offer, int index);

    protected abstract void Open(ShipModel ship, int index);

    /// <summary>While a bracket runs every event answers with the bracket's ships, so the one that owns it is asked.</summary>
    private static EventModel? FindEventWithShips()
    {
        var events = GameContext.EventsModel;
        return events.GetActiveEvents().Find(running =>
            (running.ShipBracketId != 0 || !events.ExistBracket()) && DTOUtil.GetShipDTO(running.DefId).Count > 0);
    }

    private void LoadOffers(string? titleCode, List<ShipDTO> offers, bool pageFocus)
    {
        lblTitle.Text = titleCode.Localized();
        _itemsDTO = offers;
        ShowMain<ShopShipRenderer>(lstShopShips, lstMyShips, OfferItem, offers, pageFocus ? GetPageForPlayer() : MainPage);
    }

    private void LoadOwned(bool pageFocus)
    {
        lblTitle.Text = "SPSS002".Localized();
        _ships = Order(GameContext.VesselsModel.GetShips(slotUsage: Data.SlotUsage)
            .OrderByDescending(static ship => ship.IsSubscription).ThenByDescending(static ship => ship.IsActive)).ToList().KeepPlaces(lstMyShips.DataProvider?.Data);
        var inService = _ships.TakeWhile(static ship => ship.IsActive).Count();
        ShowMain<ShopMyShipRenderer>(lstMyShips, lstShopShips, OwnedItem, _ships, pageFocus ? inService / lstMyShips.ItemsPerPage : MainPage);
    }

    private void ShowMain<TRow>(ListControl list, ListControl other, UIView rowView, IEnumerable<object?> items, int page)
        where TRow : BaseListController, new()
    {
        other.DataProvider = null;
        Fill<TRow>(list, rowView, items, page);
        MainPage = list.Page;
        sldShopShips?.ControlList = list;
        sldShopShips?.Visible = list.LastPage > 0;
    }

    private void OnSelectedFilterChanged(string state)
    {
        PlayFx(FxKey.UiClicked);
        MainPage = 0;
        SetState(state, pageFocus: state is ShopShipsState.Ships or ShopShipsState.EventShips);
    }

    /// <summary>The ships of an event come and go with it, under the player's eyes too.</summary>
    private void OnEventsChanged()
    {
        if (State is null)
            return;
        _activeEvent = FindEventWithShips();
        Reload();
    }

    private void OnShipAdded(VesselsModelEvent added)
    {
        if (added.ShipWasActivated)
            _newShip = added.Ships[0];
        UpdateSlotUsage();
        ReloadOwned();
    }

    private void ReloadOwned()
    {
        if (State == ShopShipsState.MyShips)
            SetState(State, force: true);
    }

    private void OnMainPositionChanged() => MainPage = MainList.Page;

    /// <summary>Whoever has bought a ship leaves the shop for her, unless he has chosen something that leads elsewhere.</summary>
    private void OnBtnClose()
    {
        PlayFx(FxKey.UiClose);
        Close();
        if (_newShip is not null)
            OwnedShipView.Celebrate(_newShip);
    }

    private void OnSignalTriggered(object? sender)
    {
        if (sender is ShopShipRenderer offer)
            Open(offer.Item, offer.Index);
        else if (sender is ShopMyShipRenderer owned)
            Open(owned.Item, owned.Index);
        else
            Close();
    }

    private void RefreshOffers()
    {
        if (lstShopShips.DataProvider is null)
            return;
        foreach (var offer in _itemsDTO)
            offer.UpdateFromDefinition();
        lstShopShips.UpdateData(force: true);
    }
}
