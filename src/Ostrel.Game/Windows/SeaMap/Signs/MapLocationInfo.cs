namespace Ostrel.Game.Windows;

/// <summary>
/// The sign over a place of the sea map. A click on it is one on the place. While a ship is chosen, the signs of the places
/// that it cannot serve step back, and the others say whether its captain would help.
/// </summary>
public abstract partial class MapLocationInfo : Window<MapLocationModel>
{
    public const string OverState = "OVER";
    public const string DefaultState = "N_OVER";

    protected const string Plain = "default";
    protected const string Event = "EVENT";

    private const string Refreshing = "REFRESHING";
    private const string ProgressOnTheWay = "PROGRESS_ON_THE_WAY";
    private const string Finished = "FINISHED";
    private const int Yellow = 0xF7D400, White = 0xFFFFFF, Missing = 0xFF9A8A;

    private readonly ScaleWithMap _scaleWithMap;
    private readonly HoverDwell _overLocation, _overUi;
    private UpdateNotificationOnMapInfo? _notification;

    [Component] private Label lblText = null!;
    [Component] private Label? lblDefId, lblSlots, lblTimeOver;
    [Component] private Button btnInteraction = null!;
    [Component] private UIGroup grpSign = null!;
    [Component] private Group? grpSlots, grpWords;

    protected MapLocationInfo()
    {
        _scaleWithMap = AddTrait(new ScaleWithMap());
        (_overLocation, _overUi) = (new HoverDwell(this, UpdateOver.Dispatch), new HoverDwell(this, UpdateOver.Dispatch));
    }

    /// <summary>The pointer has come to rest on the place or its button, or has left.</summary>
    public UISignal0 UpdateOver { get; } = new();

    public bool IsOver => _overUi.IsOver || _overLocation.IsOver;

    public Button BtnInteraction => btnInteraction;

    /// <summary>The plates beside the pin.</summary>
    public Group? Words => grpWords;

    /// <summary>Ships are chosen before their places.</summary>
    protected static bool OlderFlow => !GameContext.Features.IsEnabled(Feature.NewShipflow);

    protected static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>The one for which the player looks for a place.</summary>
    protected static ShipModel? Ship => GameContext.VesselsModel.GetSendShipData()?.Ship;

    protected Label LblText => lblText;

    /// <summary>Something waits there to be collected.</summary>
    protected virtual bool IsFinished => false;

    /// <summary>False: the sign stays whatever ship is chosen.</summary>
    protected virtual bool HidesFromSmallShips => true;

    private bool IsOnTheWay => View.CurrentState == ProgressOnTheWay;

    /// <summary>Nothing special is to be told of the place.</summary>
    private bool IsPlain => View.CurrentState is Plain or Event;

    public override void Start()
    {
        base.Start();
        MapSignal(grpSign.Interaction.OnTriggered, () => GameContext.Control.Map?.HandleClick(Data));
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainAssigned, OnShipChanged);
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainUnassign, OnShipChanged);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainAssigned, OnShipChanged);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainUnassign, OnShipChanged);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.SendShipChanged, OnShipChanged);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipSentToLocation, OnVoyageChanged);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipCanceled, OnVoyageChanged);
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, _ => UpdateReach());
        MapListener(GameContext.Features, FeatureModelEvent.Changed, Redraw);
    }

    public void Update() => Redraw();

    public void OnBtnOver() => Hover(_overUi, over: true);

    public void OnBtnOut() => Hover(_overUi, over: false);

    /// <summary>Back to the look that the place has by nature.</summary>
    public void ShowPlain() => View.CurrentState = Data.EventId == 0 ? Plain : Event;

    protected sealed override void Begin(MapLocationModel place)
    {
        if (place.EventId != 0)
            View.CurrentState = Event;
        UpdateCaptainUsage();
        View.CurrentState = grpSlots is not null && place.Slots > 1 ? "SHOW_SLOTS" : "HIDE_SLOTS";
        lblSlots?.Text = UIText.Of(place.Slots);
        if (GameContext.SessionData.IsTester && lblDefId is not null)
            (lblDefId.Visible, lblDefId.Text) = (true, UIText.Of(place.DefId));
        SetLblText();
        Setup();
    }

    protected sealed override void Draw(MapLocationModel place)
    {
        // A place of a higher level is farther away.
        lblTimeOver?.Text = Utils.CreateTimeString(0, Data.TravelTime);
        UpdateView();
        UpdateProgress();
        UpdateFinished();
        _notification?.UpdateNotification();
        UpdatePictures();
        UpdateProgressOnTheWay();
        UpdateRefreshing();
        UpdateReach();
        UpdateVisibility();
        ScaleToMap();
    }

    /// <summary>What never changes, and what the sign listens to.</summary>
    protected virtual void Setup()
    {
    }

    /// <summary>At every update, before the state of the place is shown.</summary>
    protected virtual void UpdateView()
    {
    }

    /// <summary>At every update, after what waits at the place is shown, and before what is under way or rests.</summary>
    protected virtual void UpdatePictures()
    {
    }

    /// <summary>What a voyage would bring; it depends on the chosen ship.</summary>
    protected virtual void UpdateProgress()
    {
    }

    /// <summary>
    /// What the chosen ship would bring there or home, red when something keeps her here; without a ship how many times the place
    /// counts a hold. The amount goes while no ship is wanted.
    /// </summary>
    protected static void ShowLoad(IBaseControl? amount, Label? label, Errand errand)
    {
        var (hasShip, load) = (errand.Ship is not null, errand.Load.Total);
        amount?.Visible = !hasShip || errand.Stage == Stage.Open;
        label?.Text = !hasShip ? $"x{errand.Location.MaterialKoef}" : load < 1 ? "0" : "+" + Utils.FormatNumber(load);
        label?.TextColor = !hasShip || MiniFleetController.ObstacleTo(errand) is null ? White : Missing;
    }

    protected virtual void SetLblText() => lblText.Text = Data.NameLoc.Localized();

    /// <summary>Guests of the events and true friends stand out.</summary>
    protected void HighlightName(bool special) => lblText.TextColor = special ? Yellow : White;

    protected void ShowNotifications() => _notification = AddTrait(new UpdateNotificationOnMapInfo(this));

    /// <summary>The place itself counts for <see cref="IsOver"/> too.</summary>
    protected void FollowHoverOfPlace()
    {
        MapListener(Data, MapLocationModelEvent.MouseOver, _ => Hover(_overLocation, over: true));
        MapListener(Data, MapLocationModelEvent.MouseOut, _ => Hover(_overLocation, over: false));
        MapSignal(UpdateOver, Update);
    }

    /// <summary>Reacts to those changes of the map that name the sign's own place.</summary>
    protected void OnPlace(Action react, params ReadOnlySpan<EventType<MapModelEvent>> changes)
    {
        foreach (var change in changes)
        {
            MapListener(GameContext.MapModel, change, changed =>
            {
                if (Started && changed.Locations.Contains(Data))
                    react();
            });
        }
    }

    // A listener before this one may have closed the sign, by taking the player home.
    private void OnShipChanged(object cause)
    {
        if (!Started)
            return;
        UpdateCaptainUsage();
        UpdateVisibility();
        UpdateProgress();
    }

    private void OnVoyageChanged(VesselsModelEvent voyage)
    {
        if (Started && voyage.MapLocation == Data)
            UpdateProgressOnTheWay();
    }

    private void UpdateVisibility() => View.Root!.Visible = Ship is not { } ship || !HidesFromSmallShips || Data.CanBeServedBy(ship);

    /// <summary>A place that is still closed to the player has a lock on its pin.</summary>
    private void UpdateReach() => View.SetSwitch(
        "REACH", GameContext.PlayerModel.Level >= Data.ReqPlayerLevel || Data.GetConfirmationPending(Now) || Data.IsFinalProgressOnTheWay());

    private void UpdateFinished()
    {
        if (!IsOver && IsFinished)
            View.CurrentState = Finished;
        else if (View.IsCurrentState(Finished))
            ShowPlain();
    }

    private void UpdateRefreshing()
    {
        if (Data.IsRefreshing && !Data.GetConfirmationPending(Now) && IsPlain)
            View.CurrentState = Refreshing;
        else if (!Data.IsRefreshing && View.CurrentState == Refreshing)
            ShowPlain();
    }

    private void UpdateProgressOnTheWay()
    {
        if (!Data.IsFinalProgressOnTheWay())
        {
            if (IsOnTheWay)
                ShowPlain();
        }
        else if (!Data.GetConfirmationPending(Now) && IsPlain)
        {
            _overUi.Forget();
            _overLocation.Forget();
            View.CurrentState = ProgressOnTheWay;
            View.CurrentState = DefaultState;
        }
    }

    private void Hover(HoverDwell dwell, bool over)
    {
        if (IsOnTheWay)
            return;
        if (over)
            dwell.Over();
        else
            dwell.Out();
    }

    private void ScaleToMap()
    {
        // The plates go with the words on them.
        _scaleWithMap.HideComponentsOnLabelScale = [.. new[] { View.IsCurrentState("SHOW_SLOTS") ? grpSlots : null, grpWords }.OfType<Group>()];
        _scaleWithMap.GetComponents();
        _scaleWithMap.UpdateCamera();
    }
}
