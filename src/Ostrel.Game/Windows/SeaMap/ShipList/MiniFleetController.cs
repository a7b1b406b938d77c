namespace Ostrel.Game.Windows;

/// <summary>The list of the player's ships in the window of a place, with the place's figures above it.</summary>
public sealed class MiniFleetController : BaseController, IDisposable
{
    private const double ShortestThumb = 60;

    private readonly Action<bool> _send;
    private readonly Action _redraw;

    private readonly MiniFleetShipAnim _shipSailAnim;
    private List<ShipModel> _ships = [];

    /// <summary>Those of the list that were under way when it was shown last.</summary>
    private List<ShipModel> _away = [];

    /// <summary>The player wants her and no other, whatever keeps her here.</summary>
    private ShipModel? _wanted;

    private bool _ascending;
    private bool _firstRun = true;
    private bool _wasTracked;

    [Component] private ListControl lstShips = null!;
    [Component] private ListSlider sldShips = null!;
    [Component] private Label lblSailor = null!, lblSlots = null!, lblBonus = null!, lblTravelTime = null!, lblNoUsableShips = null!, lblLeftOut = null!, lblEnough = null!;
    [Component] private BoundsImage imgShip = null!;
    [Component] private IView tipOrder = null!;
    [Component] private Button btnNoUsableShips = null!, btnCollectAll = null!, btnFilter = null!, btnLeftOut = null!;

    /// <param name="send">Sends the chosen ship.</param>
    /// <param name="redraw">Another one is chosen.</param>
    public MiniFleetController(IView view, Action<bool> send, Action redraw)
    {
        (View, _send, _redraw) = (view, send, redraw);
        ComponentBinder.Bind(this, view.ComponentsMap!);
        _shipSailAnim = Own(new MiniFleetShipAnim(imgShip));
        ShowOrder();
        lstShips.CropLastPage = true;
        lstShips.RendererContext = this;
        lstShips.ControlClass = typeof(MiniFleetRenderer);
        MapButton(btnNoUsableShips, static () => ShipShop.Open());
        MapButton(btnLeftOut, static () => ShipShop.Open(ShopShipsState.MyShips));
        MapButton(btnCollectAll, OnBtnCollectAll);
        MapButton(btnFilter, OnBtnFilter);
        ShowEmpty();
    }

    public Errand Errand { get; private set; } = null!;

    /// <summary>Tells the rows that the window was drawn anew.</summary>
    public UISignal0 OnUpdate { get; } = new();

    /// <inheritdoc cref="ObstacleTo"/>
    public string? Obstacle => ObstacleTo(Errand);

    private static ShipModel? BroughtShip => GameContext.VesselsModel.GetSendShipData()?.Ship;

    private IView View { get; }

    private MapLocationModel Place => Errand.Location;

    /// <summary>Every ship takes one berth at least.</summary>
    private int Slots => Math.Max(1, Place.Slots);

    /// <summary>The window's base calls it before each drawing.</summary>
    public void SetLocation(Errand errand)
    {
        Errand = errand;
        var known = errand.Stage != Stage.Loading;
        View.CurrentState = known ? "SLOT_SET" : "NO_SLOT";
        View.CurrentState = known && Place is not OutpostModel ? "SAILOR_SET" : "NO_SAILOR";
        View.CurrentState = "TIME_SET";
        View.Fill(lblSlots, Slots);
        View.Fill(lblSailor, Place.Sailors);
        View.Fill(lblTravelTime, Utils.CreateTimeString(0, errand.TravelTime));
    }

    /// <summary>How many times the place counts a ship's hold; below 1 it is not shown.</summary>
    public void SetMaterialKoef(int value)
    {
        View.CurrentState = value < 1 ? "NO_BONUS" : "BONUS_SET";
        View.Fill(lblBonus, value);
    }

    public void Show(Stage stage)
    {
        if (stage == Stage.Open)
            ShowUsableShips();
        else if (stage == Stage.OnTheWay)
            ShowShipsHeadingToMapLocation();
        else
            ShowEmpty();
    }

    public void ShowUsableShips()
    {
        var ships = UsableShips();
        // Who misses a ship reads here what she lacks.
        Fill(ships, ships.Count > 0 ? "USABLE_SHIPS" : "NO_USABLE_SHIPS", leftOut: ShipListOrder.ExplainLeftOut(Place, GameContext.VesselsModel.Ships));
        if (ships.Count == 0)
        {
            View.Fill(lblNoUsableShips, Slots, Place.Sailors);
        }
        else if (_firstRun)
        {
            _firstRun = false;
            if (Errand.Ship is { } chosen)
                ScrollToShip(chosen);
        }
    }

    /// <summary>The hint that says what keeps the chosen ship here; null when she can sail, or when only sailors are missing, who are for sale.</summary>
    public static string? ObstacleTo(Errand errand) => errand.Costs switch
    {
        _ when errand.IsClosed => TextHint.PlaceClosed,
        { StorageMissing: true } => TextHint.MissingStorage,
        { StorageFull: true } => TextHint.StorageFull,
        { MaterialMissing: true } => TextHint.MissingMaterial,
        _ => null,
    };

    public void ShowShipsHeadingToMapLocation()
    {
        Fill(KeepPlaces(ShipListOrder.HeadingTo(Place, GameContext.VesselsModel.Ships)), "HEADING_TO_LOCATION");
        ShowWait();
        MapTrigger(ShowWait, 1, repeat: true);
    }

    public void ShowEmpty() => Fill([], "EMPTY_SHIPS");

    public void UpdateRows() => OnUpdate.Dispatch();

    /// <summary>Null while the ship has no row in view.</summary>
    public MiniFleetRenderer? GetRenderer(ShipModel ship) =>
        lstShips.Rows<MiniFleetRenderer>().FirstOrDefault(row => row.IsShip(ship));

    /// <summary>One click on "Send" is one voyage: unless the player has chosen a ship himself, the first that can go is chosen.</summary>
    public void ProposeShip()
    {
        if (Errand.Stage != Stage.Open)
        {
            Errand.Choose(null);
            return;
        }
        var free = UsableShips().FindAll(static ship => ship.Cargo is null);
        var chosen = free.Find(ship => ship == Errand.Ship);
        if (chosen is not null && (chosen == _wanted || chosen == BroughtShip || Errand.CanSend()))
            return;
        _wanted = null;
        Errand.Choose(free.Find(ship => Errand.For(ship).CanSend()) ?? chosen ?? free.FirstOrDefault());
    }

    public void Choose(ShipModel ship)
    {
        _wanted = ship;
        if (BroughtShip is { } brought && brought != ship)
            GameContext.VesselsModel.SetSendShipData(null);
        Errand.Choose(ship);
        _redraw();
    }

    /// <summary>Whoever unloads a ship here wants to send her again.</summary>
    /// <param name="cargo">From where it rises.</param>
    public void Unload(ShipModel ship, IBaseControl cargo)
    {
        ShipUiUtil.UnloadAt(cargo, ship, UILayerType.TooltipLayer);
        if (ship.Cargo is null && Errand.Stage == Stage.Open)
            Choose(ship);
    }

    public void ScrollToShip(ShipModel ship)
    {
        if (_ships.IndexOf(ship) is >= 1 and var index)
            lstShips.ScrollToItem(index);
    }

    /// <summary>The player wants the chosen ship to leave: it does, or he is told why not.</summary>
    public void Sail()
    {
        if (IsHindered())
            return;
        if (Errand is { Ship: { } ship, Costs.SailorsMissing: >= 1 })
            OfferSailorsFor(ship);
        else
            _send(false);
    }

    /// <summary>Something that no sailors help against keeps the ship here, and the player reads what.</summary>
    public bool IsHindered()
    {
        if (Obstacle is not { } obstacle)
            return false;
        if (obstacle == TextHint.MissingMaterial)
            MaterialSource.Explain(Errand.Costs.MaterialId);
        else
            ShowHint(obstacle);
        return true;
    }

    public void PlayDeparture(ShipModel ship)
    {
        if (GetRenderer(ship) is { } row)
            _shipSailAnim.Play(row.ShipBounds, ship.Definition);
    }

    public void Dispose() => Stop();

    /// <summary>A delivery is done as soon as the last ship has got there. What is fetched has yet to come home.</summary>
    private void ShowWait()
    {
        var (now, fetches) = (GameContext.SynchronizedTime.Timestamp, Errand.Fetches);
        var seconds = _ships.Select(ship => fetches ? ship.GetTimeRemaining(now) : ship.GetTimeToPlace(now)).DefaultIfEmpty().Max();
        lblEnough.Text = seconds > 0 ? (fetches ? "SEND_ENOUGH_HOME" : "SEND_ENOUGH").Localized(Utils.CreateTimeString(0, seconds)) : "";
    }

    private List<ShipModel> UsableShips() => KeepPlaces(ShipListOrder.Usable(Place, GameContext.VesselsModel.Ships, _ascending));

    /// <summary>Only a ship that leaves makes room for the next.</summary>
    private List<ShipModel> KeepPlaces(List<ShipModel> ships) => ships.KeepPlaces(_ships, stays: ship => !ShipActions.IsUnderWay(ship) || _away.Contains(ship));

    private void Fill(List<ShipModel> ships, string state, string? leftOut = null)
    {
        View.CurrentState = state;
        View.SetSwitch("LEFT_OUT", leftOut is not null && ships.Count > 0);
        lblLeftOut.Text = leftOut;
        // Sailors come all the time; the list must not stop gliding for each of them.
        if (!ships.SequenceEqual(_ships))
        {
            _ships = ships;
            var position = lstShips.ScrollPosition;
            lstShips.UpdateProviderPage(ListProvider.CreateFrom(ships), 0);
            lstShips.ScrollPosition = position;
            sldShips.MinThumbSize = Math.Max(ShortestThumb, sldShips.Height * lstShips.ItemsPerPage / Math.Max(ships.Count, lstShips.ItemsPerPage));
        }
        _away = ships.FindAll(ShipActions.IsUnderWay);
        sldShips.Visible = lstShips.MaxScrollPosition > 0;
        View.CurrentState = CollectAllButton.State(ShipActions.Collectable.Count > 0);
    }

    private void ShowHint(string code)
    {
        var root = View.Root!;
        var corner = root.LocalToGlobal(default);
        TextHint.ShowAt(new GRectangle(corner.X, corner.Y, root.Width, root.Height), UILayerType.TooltipLayer, code);
    }

    private void OfferSailorsFor(ShipModel ship)
    {
        var errand = Errand.For(ship);
        GameContext.UI.Show(UIView.BuySailors2, UILayerType.Window2, BuySailorsData.For(errand, Answer));
        if (_wasTracked)
            return;
        _wasTracked = true;
        GameContext.CommunicationStack.AddTask(new OpenWindowPurchaseSailorsTask { Amount = errand.Costs.SailorsMissing });

        // Whichever has been proposed in the meantime.
        void Answer(bool force)
        {
            Errand.Choose(ship);
            _send(force);
        }
    }

    private void OnBtnCollectAll()
    {
        var back = ShipActions.Collectable;
        if (CollectAllButton.Press(btnCollectAll, back.Count > 0))
            GameContext.UI.Show(UIView.MinifleetCollectAll, UILayerType.Popup, back);
    }

    private void OnBtnFilter()
    {
        _ascending = !_ascending;
        // No row has a place to keep.
        _ships = [];
        ShowOrder();
        ShowUsableShips();
    }

    private void ShowOrder()
    {
        View.CurrentState = _ascending ? "ASCENDING" : "DESCENDING";
        tipOrder.Find<Label>("mainText")!.Text = (_ascending ? "SEND_SMALLEST_FIRST" : "SEND_LARGEST_FIRST").Localized();
    }
}
