/*
 * Runs the museum window, which switches between three lists: the exhibits, the depot's ships that
 * may join them, and the details of one exhibit. Start wires the events and fills the first list
 * before SetState picks the page. Rows of the first two lists send a MuseumRequest through
 * _requests to OnRequest, which changes the page or opens another window. Changes to the fleet or
 * the museum model reload the lists, and the loaders and SetState end in UpdateNavigation, so that
 * paging and slider follow the list in view.
 */
namespace Ostrel.Game.Windows;

/// <summary>The ships that the player has retired, the story of each, and those of the depot that may follow them.</summary>
public sealed class Museum : BaseViewController
{
    private static readonly Logger Log = Logger.Of<Museum>();

    private const int PlacesInView = 4;

    private readonly MuseumModel _museumModel = GameContext.MuseumModel;
    /// <summary>
    /// The two signals run in opposite directions: rows send their requests up through _requests,
    /// while _locaUpdatedSignal goes down to the detail rows, which redraw when texts arrive.
    /// </summary>
    private readonly UISignal1<object?> _requests = new(), _locaUpdatedSignal = new();
    private readonly PagingButtons _paging = new();

    [Component] private Label lblShips = null!, lblEmptyShips = null!;
    [Component] private ListControl lstMuseumShips = null!, lstMuseumShipsDetails = null!, lstAddShips = null!;
    [Component] private Image? imgEmptyShips;
    [Component] private ListSlider? sldMuseumShips;
    [Component] private Button btnBack = null!, btnAddShip = null!;

    /// <summary>
    /// Null until Start sets the first page, so that SetState does not take Default for a repeat
    /// and return early.
    /// </summary>
    private MuseumWindowSignal? _state;
    private BuildingModel? _nextBuildingToUpgrade;

    public Museum()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(_paging);
    }

    /// <summary>With a back-end that draws no models, the museum lies on a layer above the usual windows.</summary>
    public static bool NeedsBlur
    {
        get
        {
            if (!GameContext.Exists)
                Log.Info("Museum.needsBlur() - GameContext does not exists! Skipping.");
            return GameContext.Exists && GameContext.UIFactory.Framework is not DevariFramework;
        }
    }

    private static BuildingModel? MuseumBuilding => GameContext.BuildablesModel.GetBuildingByType(BuildingType.Museum);

    private MuseumDetailsRenderer? OpenStory =>
        lstMuseumShipsDetails.RendererPool.Select(static row => row.Controller).OfType<MuseumDetailsRenderer>().FirstOrDefault(static page => page.IsInfoShown);

    /// <summary>
    /// Any state but the two named, null included, yields the exhibits, so LoadMuseumList can
    /// update the navigation before Start has set a page.
    /// </summary>
    private ListControl LstShips =>
        _state == MuseumWindowSignal.AddToMuseum ? lstAddShips : _state == MuseumWindowSignal.Details ? lstMuseumShipsDetails : lstMuseumShips;

    public override void Start()
    {
        base.Start();
        PlayFx(FxKey.UiOpen);
        MapWayBack(btnBack, () => TurnTo(MuseumWindowSignal.Default));
        MapPanel(() => OpenStory is not null, () => OpenStory!.HideInfo());
        MapButton(btnAddShip, () => TurnTo(MuseumWindowSignal.AddToMuseum));
        // The button is disabled while no ship qualifies. A refused click leads to the same page,
        // where LoadAddShips shows the reason.
        MapRefusal(btnAddShip, () => TurnTo(MuseumWindowSignal.AddToMuseum));
        (lstMuseumShips.ControlSignal, lstAddShips.ControlSignal, lstMuseumShipsDetails.ControlSignal) = (_requests, _requests, _locaUpdatedSignal);
        (lstMuseumShipsDetails.PageWidth, lstMuseumShipsDetails.RendererContext) = ((int)lstMuseumShipsDetails.Width, lstMuseumShipsDetails);
        MapSignal(_requests, OnRequest);
        MapListener(_museumModel, MuseumModelEvent.ShipsAdded, _ => LoadMuseumList());
        MapListener(_museumModel, MuseumModelEvent.MuseumUpgrade, _ => LoadMuseumList());
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipAdded, OnFleetChanged);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipRemoved, OnFleetChanged);
        MapListener(GameContext.Localization, LocalizationEvent.Updated, _ => _locaUpdatedSignal.Dispatch(null));
        if (MuseumBuilding is { } building)
            MapListener(building, BuildingModelStateEvent.StateChanged, OnBuildingModelChanged);
        LoadMuseumList();
        SetState(MuseumWindowSignal.Default);
        // Runs after the listener for LocalizationEvent.Updated is mapped, so that the arrival of
        // the museum's texts reaches the detail rows.
        new LoadAdditionalLocalizationCommand(LocalizationId.Museum).Execute();
    }

    private void TurnTo(MuseumWindowSignal state)
    {
        PlayFx(FxKey.UiClicked);
        SetState(state);
    }

    /// <param name="exhibit">Whose details are shown.</param>
    private void SetState(MuseumWindowSignal state, MuseumVO? exhibit = null)
    {
        if (state == _state)
            return;
        if (_state is not null)
            Log.Info("State " + state.StateName);
        _state = state;
        View.CurrentState = state.StateName;
        ShowEmpty(false);

        // Only while they are shown do the details hold a model.
        lstMuseumShipsDetails.DataProvider = null;
        if (state == MuseumWindowSignal.AddToMuseum)
        {
            LoadAddShips();
        }
        else if (state == MuseumWindowSignal.Details)
        {
            lstMuseumShipsDetails.ControlClass = typeof(MuseumDetailsRenderer);
            // The count of exhibits ahead of the chosen one is its page, as each detail row is as
            // wide as the list: the third exhibit gives 2.
            lstMuseumShipsDetails.UpdateProviderPage(
                ListProvider.CreateFrom(_museumModel.Items), _museumModel.Items.TakeWhile(item => item != exhibit).Count());
        }
        sldMuseumShips?.ControlList = LstShips;
        UpdateNavigation();
    }

    private void LoadMuseumList()
    {
        var now = GameContext.SynchronizedTime.Timestamp;
        _nextBuildingToUpgrade = GameContext.BuildablesModel.Buildings.FirstOrDefault(building =>
            building.Type == BuildingType.Museum && building.Level < building.Definition.MaxLevel(now));
        _museumModel.SortItems();

        // With 4 ships and a capacity of 6, the label reads 4/6, two empty places follow the
        // ships, and btnAddShip appears because the first empty place lies beyond the four in
        // view. With 3 ships it stays hidden.
        var (count, capacity) = (_museumModel.ItemsCount, _museumModel.Capacity);
        lblShips.Text = $"{count}/{capacity}";
        // An empty place has the same button, as long as one can be seen.
        btnAddShip.Visible = count < capacity && count >= PlacesInView;
        btnAddShip.Enabled = ShipActions.GetMuseumCandidates().Any();
        var places = _museumModel.Items.Concat(Enumerable.Repeat(MuseumVO.AddShip, Math.Max(0, capacity - count)));
        // The upgrade place is offered only if a museum building is below the highest level
        // allowed at this moment and no upgrade is running.
        var canGrow = _nextBuildingToUpgrade is not null && MuseumBuilding?.State != BuildingModel.Upgrading;
        lstMuseumShips.Show<MuseumRenderer>(canGrow ? places.Append(MuseumVO.UpgradeMuseumSlot) : places);
        UpdateNavigation();
    }

    private void OnFleetChanged(VesselsModelEvent changed)
    {
        LoadMuseumList();
        LoadAddShips();
    }

    private void LoadAddShips()
    {
        var ships = ShipActions.GetMuseumCandidates().ToList();
        lblEmptyShips.Text = (ShipActions.FleetIsTooLarge ? "SPM003" : "SPM022").Localized();
        // OnFleetChanged comes here on whatever page is open, so the state is checked too.
        // Otherwise the message would appear over the exhibits.
        ShowEmpty(_state == MuseumWindowSignal.AddToMuseum && ships.Count == 0);
        lstAddShips.Show<MuseumAddShipsRenderer>(ships);
        UpdateNavigation();
    }

    private void ShowEmpty(bool empty)
    {
        lblEmptyShips.Visible = empty;
        imgEmptyShips?.Visible = empty;
        if (empty)
            imgEmptyShips?.Picture.Show(Thumbnail.UI, "ship_silhouette");
    }

    private void UpdateNavigation()
    {
        _paging.Follow(LstShips);
        // Pages count from zero, so a list that fits on one page has LastPage 0 and gets no
        // slider.
        sldMuseumShips?.Visible = LstShips.LastPage > 0;
    }

    private void OnRequest(object? message)
    {
        // Rows must send a MuseumRequest, as anything else fails here. The ship upgrade and the
        // confirmation need a ShipModel as their item, while a page takes a MuseumVO or nothing.
        var (state, item) = (MuseumRequest)message!;
        if (state == MuseumWindowSignal.UpgradeMuseum)
        {
            WaitBehind(GameContext.UI.Show(UIView.BuildingUpgrade, UILayerType.Window2, _nextBuildingToUpgrade), hide: true);
        }
        else if (state == MuseumWindowSignal.UpgradeShip)
        {
            WaitBehind(ShipActions.OpenUpgrade((ShipModel)item!, UILayerType.Window2), hide: NeedsBlur);
        }
        else if (state == MuseumWindowSignal.MuseumConfirmation)
        {
            var ship = (ShipModel)item!;
            Action confirm = () => OnShipStored(ship);
            GameContext.UI.Show(UIView.MuseumConfirmation, NeedsBlur ? UILayerType.DevariAlert : UILayerType.Alert, confirm);
        }
        else
        {
            SetState(state, item as MuseumVO);
        }
    }

    /// <summary>
    /// Hides the museum while the other window is open and shows it again when that window closes.
    /// A window that is null or not started must not hide it, as its closing could not be relied on
    /// to bring the museum back.
    /// </summary>
    private void WaitBehind(BaseViewController? window, bool hide)
    {
        if (window is not { Started: true } || !hide)
            return;
        View.Root!.Visible = false;
        MapSignal(window.OnClosed, _ => View.Root.Visible = true);
    }

    /// <summary>
    /// Runs when the player confirms. By then the ship may no longer qualify and the museum may no
    /// longer be running, so both are checked again.
    /// </summary>
    private void OnShipStored(ShipModel ship)
    {
        if (ShipActions.CanGoToMuseum(ship))
            new StoreShipInMuseumCommand(ship).Execute();
        if (Started)
            SetState(MuseumWindowSignal.Default);
    }

    private void OnBuildingModelChanged(BuildingModelStateEvent changed)
    {
        if (changed.NewState == BuildingModel.Upgrading)
            Close();
    }
}
