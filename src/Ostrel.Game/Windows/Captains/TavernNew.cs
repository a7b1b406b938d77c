/*
 * Runs one list control, lstCaptains, under two tabs. Begin sets up the toggle groups and the
 * filter, then SetState picks the row class for the tab and ShowList fills the list from State,
 * _filter and _captainFilter. The rows answer through _controlSignal with a TavernAction, which
 * OnControlSignal turns into a command, another window or a change of tab. Changes in the model
 * come back through RefreshIn, which redraws only the tab they concern and leaves the list where
 * it is.
 */
namespace Ostrel.Game.Windows;

/// <summary>The tavern whose captains stay: one tab with all of them, one with the ways to win their shards.</summary>
public sealed class TavernNew : Window<TavernOpenData>, IRecruitmentWindow
{
    public const string RankFilter = "RANK_FILTER";
    public const string RarityFilter = "RARITY_FILTER";

    // Where captains get their experience.
    private const int XpIslandId = 1;
    private const int XpOutpostId = 1333;
    private const double GlideSeconds = 0.8;

    private readonly UISignal1<object?> _controlSignal = new();

    [Component] private ToggleButton btnCaptains = null!, btnGacha = null!, btnRank = null!, btnRarity = null!;
    [Component] private ListControl lstCaptains = null!;
    [Component] private Group grpInfoCaptains = null!, grpAlertGacha = null!;
    [Component] private Label lblInfoCount = null!;
    [Component] private Button btnInfo = null!;
    [Component] private NestedView nvCaptainFilter = null!;

    private ToggleGroup _toggleGroupTabs = null!, _toggleGroupFilters = null!;
    private TavernCaptainFilterController _captainFilter = null!;
    /// <summary>
    /// Has to agree with the button that Begin preselects, because the first ShowList sorts by this
    /// field and not by the button.
    /// </summary>
    private string _filter = RankFilter;

    public TavernNew()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        // The ship is handed over as a function because the constructor runs before Begin gets the
        // data.
        AddTrait(new LeavesWithShip(this, () => Ship));
    }

    /// <summary>One of <see cref="TavernStateNew"/>.</summary>
    public string? State { get; private set; }

    /// <summary>The ship for which a captain is wanted.</summary>
    public ShipModel? Ship => Data?.Ship;

    public bool IsInGachaTab => State == TavernStateNew.Gacha;

    private static CaptainsNewController Tavern => GameContext.CaptainsNewController;

    /// <summary>Also when the player has narrowed the list down to others.</summary>
    public void ScrollToCaptain(CaptainNewModel captain)
    {
        // The filter gives way before the lookup, since the index below comes from the provider,
        // which holds only what the filter let through.
        if (!_captainFilter.Shows(captain))
            _captainFilter.ShowAll();
        // Only an index from 1 up scrolls. At 0, at -1 for a captain who is not in the list, or
        // without a provider, the list stays where it is.
        if (lstCaptains.DataProvider?.Data?.ToList().IndexOf(captain) is > 0 and var index)
            lstCaptains.ScrollToItem(index);
    }

    /// <summary>
    /// Null when none of the list's rows holds this captain.
    /// </summary>
    public TavernCaptainRenderer? GetRenderer(CaptainNewModel captain) =>
        lstCaptains.Rows<TavernCaptainRenderer>().FirstOrDefault(row => row.Captain == captain);

    protected override void Begin(TavernOpenData data)
    {
        PlayFx(FxKey.UiOpen);
        _toggleGroupTabs = Own(ToggleGroup.Of(btnCaptains, btnGacha));
        _toggleGroupFilters = Own(ToggleGroup.Of(btnRarity, btnRank));
        _toggleGroupFilters.SelectedControl = btnRank;
        // The lambda leaves the page at 0, so a changed filter starts the list from its beginning.
        _captainFilter = Own(new TavernCaptainFilterController(nvCaptainFilter, () => ShowList()));
        (lstCaptains.CropLastPage, lstCaptains.ControlSignal, lstCaptains.RendererContext) = (true, _controlSignal, data.Ship);
        MapPanel(() => _captainFilter.IsOpen, _captainFilter.Close);
        AddTrait(new PagingButtons()).Follow(lstCaptains);
        UpdateTabs();
        // Needs the filter and the renderer context from above, because it goes on to ShowList.
        // State is still null in a new window, so the first state gets past the check for a
        // repeated one.
        SetState(data.State);

        // The toggle groups are mapped only after their first selection, so that setting them up
        // neither plays the click sound nor fills the list a second time.
        MapSignal(_controlSignal, OnControlSignal);
        MapSignal(_toggleGroupTabs.OnSelectedChanged, OnSelectedTabChanged);
        MapSignal(_toggleGroupFilters.OnSelectedChanged, OnSelectedFilterChanged);
        MapButton(btnInfo, OnBtnInfo);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.GachaSlotsUpdated, _ => OnGachaSlotsUpdated());
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainTieruped, _ => RefreshIn(TavernStateNew.Captains));
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapListener(GameContext.NotificationModel, NotificationModelEvent.Update, _ => UpdateNotifications());
    }

    /// <summary>
    /// Touches only the purse. The list has its own path through ShowList, so a change of materials
    /// does not disturb the cards.
    /// </summary>
    protected override void Draw(TavernOpenData data) => new CaptainPurse(View).Show();

    private static void OnBtnInfo()
    {
        PlayFx(FxKey.UiClicked);
        GameContext.UI.Show(UIView.TavernNewInfo, UILayerType.Popup, null);
    }

    private static void ShowXpPlace(ShipModel? ship)
    {
        GameContext.ModelsController.GoToMap(ship);
        // The outpost is looked up only if the map has no such island. With neither of them, or
        // without a map screen, the camera is not moved.
        var place = GameContext.MapModel.GetLocation(XpIslandId, ObjectType.Refresheable) ?? GameContext.OutpostsModel.GetOutpost(XpOutpostId);
        if (place is not null && GameContext.MapScreen is { } map)
            map.TweenCameraToPosition(place.IsoX, place.IsoY, map.MaxScale, GlideSeconds, easing: GQuad.EaseInOut);
    }

    /// <summary>The two tabs share the row that holds them.</summary>
    private void UpdateTabs() => btnGacha.X = btnCaptains.Width = btnGacha.Width = Math.Floor(btnCaptains.Parent!.Width / 2);

    private void SetState(string state)
    {
        // Also ends the circle in which selecting a tab below reports back through
        // OnSelectedTabChanged. For that, State must be set before SelectedControl.
        if (state == State)
            return;
        State = state;
        // ShowList sets a second state after this one: the shard tab without slots goes through
        // GACHA and then OFFER_LOADING. An unknown state gets "default" and no list.
        View.CurrentState = state switch { TavernStateNew.Captains => "CAPTAINS", TavernStateNew.Gacha => "GACHA", _ => "default" };
        // The two tabs hold different items, slots and captains. The old ones go first, so that
        // the new row class is not handed items of the other kind.
        lstCaptains.DataProvider = null;
        if (IsInGachaTab)
        {
            _toggleGroupTabs.SelectedControl = btnGacha;
            lstCaptains.UpdateListNew<TavernGachaRenderer>(UIView.TavernGachaRenderer.ModelName);
        }
        else if (state == TavernStateNew.Captains)
        {
            _toggleGroupTabs.SelectedControl = btnCaptains;
            lstCaptains.UpdateListNew<TavernCaptainRenderer>(UIView.TavernCaptainRenderer.ModelName);
        }
        ShowList();
    }

    /// <param name="page">Below 0 the list stays where it is, and so does each card: a quick hand is already on its way to the next one.</param>
    private void ShowList(int page = 0)
    {
        if (IsInGachaTab)
        {
            var slots = CaptainOrder.ByOrderId(Tavern.GetCurrentGatchaSlots());
            lstCaptains.UpdateProviderPage(ListProvider.CreateFrom(slots), page);
            View.CurrentState = slots.Count > 0 ? "OFFER_READY" : "OFFER_LOADING";
            // Each fill of this tab counts as seen, a refresh included. The notifications are
            // updated after it.
            Tavern.MarkRotationNotifSeen();
        }
        else if (State == TavernStateNew.Captains)
        {
            var pool = _captainFilter.FilterPool(GetUsableCaptains());
            // False sorts before true, hence the descending order, and the sort is stable: with A,
            // B, C by rank and C aboard the ship, the list reads C, A, B. Without a ship nobody
            // matches and the order stays.
            var sorted = (_filter == RankFilter ? CaptainOrder.ByRank(pool) : CaptainOrder.ByRarity(pool)).OrderByDescending(captain => captain == Ship?.CaptainNew).ToList();
            // The old order must be read before the provider is replaced. On a refresh a captain
            // who has risen from third to first stays third until the list is filled from page 0
            // again.
            lstCaptains.UpdateProviderPage(ListProvider.CreateFrom(page < 0 ? sorted.KeepPlaces(lstCaptains.DataProvider?.Data) : sorted), page);
            // Counted after the filter, so NOBODY also appears when the player has captains but
            // the filter leaves none.
            View.CurrentState = pool.Count > 0 ? "NO_OFFER" : "NOBODY";
        }
        UpdateNotifications();
    }

    /// <summary>
    /// For ship 7 this keeps captains with ShipId 0 or 7 and drops one with 9. Without a ship all
    /// of them stay.
    /// </summary>
    private List<CaptainNewModel> GetUsableCaptains() =>
        GameContext.CaptainsNewModel.GetCaptains().FindAll(captain => Ship is null || captain.ShipId == 0 || captain.ShipId == Ship.ObjectId);

    /// <summary>
    /// An update for the other tab can be dropped, because SetState fills the list anew when the
    /// player goes there.
    /// </summary>
    private void RefreshIn(string state)
    {
        if (State != state)
            return;
        ShowList(page: -1);
        lstCaptains.UpdateData(force: true);
    }

    /// <summary>
    /// While a slot plays its video the method maps itself as a trigger and asks again, so the
    /// refresh comes with the first call that finds none playing.
    /// </summary>
    private void OnGachaSlotsUpdated()
    {
        // A card that is drawn anew lets go of its video.
        if (GameContext.CaptainsNewModel.GatchaSlots.Any(static slot => slot.IsPlayingVideoAdd))
            MapTrigger(OnGachaSlotsUpdated, 1);
        else
            RefreshIn(TavernStateNew.Gacha);
    }

    private void UpdateNotifications()
    {
        Badge.Show(grpInfoCaptains, lblInfoCount, btnCaptains, GameContext.NotificationModel.CountNotifications(NotificationType.Info, ObjectType.CaptainNew));
        grpAlertGacha.Visible = Tavern.HasOffers;
    }

    private void OnSelectedTabChanged(ICanBeSelected? tab)
    {
        PlayFx(FxKey.UiClicked);
        SetState(tab == btnGacha ? TavernStateNew.Gacha : TavernStateNew.Captains);
    }

    private void OnSelectedFilterChanged(ICanBeSelected? order)
    {
        PlayFx(FxKey.UiClicked);
        // Anything but the rarity button, null included, means rank.
        _filter = order == btnRarity ? RarityFilter : RankFilter;
        ShowList();
    }

    private void OnControlSignal(object? message)
    {
        if (message is not TavernAction(var action, var captain))
            return;
        PlayFx(FxKey.UiClicked);
        // Read once before the switch, since NeedXp still uses it after Leave has closed the
        // window.
        var ship = Ship;
        // The guards check the request against the present state. If none fits, as for SWITCH
        // without a ship, nothing follows the click sound.
        switch (action)
        {
            case TavernAction.InUse when GameContext.VesselsModel.GetShip(captain.ShipId) is { } away:
                // The window closes only if LookAt reports success; otherwise the player stays in
                // the list.
                if (OwnedShipView.LookAt(away, lstCaptains))
                    Leave();
                break;
            // Without a ship the player picks one in a further window, which gets the captain.
            // With a ship the same two actions fall to the next case.
            case TavernAction.Assign or TavernAction.Manage when ship is null && captain.IsHired:
                GameContext.UI.Show(UIView.TavernChooseShip, UILayerType.Window3, captain);
                break;
            case TavernAction.Switch or TavernAction.Assign or TavernAction.Manage when ship is not null && CaptainActions.CanBoard(captain, ship):
                Leave();
                new AssignCaptainNewCommand(captain, ship).Execute();
                break;
            // The command gets only the ship, so it needs a captain aboard, and no cargo, the same
            // condition that TavernWindows.OpenFor sets.
            case TavernAction.Unassign when ship is { CaptainNew: not null, Cargo: null }:
                new RemoveCaptainNewCommand(ship).Execute();
                break;
            case TavernAction.Hire:
                new HireCaptainNewCommand(captain).Execute();
                break;
            case TavernAction.NeedShards:
                SetState(TavernStateNew.Gacha);
                break;
            case TavernAction.NeedXp:
                Leave();
                ShowXpPlace(ship);
                break;
        }
    }

    private void Leave()
    {
        PlayFx(FxKey.UiClose);
        Close();
    }
}
