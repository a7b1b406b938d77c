/*
 * Takes a map through Loading and Initializing to Playing, or to Failed if its assets do not
 * arrive. LoadEnter sets the new configuration and camera and starts the bulk loader, whose
 * callback switches the state; InitEnter then swaps the layers over to the new map. Until that
 * swap the layers keep the map before, so ConfigData and the layers' own configuration can differ.
 * Taps count only in Playing, with the lock off and the layers clear.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The lagoon of the treasure hunt: it loads the map that the model holds, and turns taps into tiles.</summary>
public sealed partial class TreasureHuntScreen : BaseScreen, ITreasureHuntScreen
{
    private const double CenteringSeconds = 1;

    private readonly TreasureHuntCameraData _cameraData = new();
    private readonly TreasureHuntStateMachine _states = new();
    private readonly TreasureHuntScreenLock _lock = new();
    private readonly TreasureHuntModel _model = GameContext.TreasureHunt;
    private readonly TreasureHuntLayers _layers;
    private TreasureHuntBulkLoader? _bulkLoader;

    /// <summary>The pictures of the layers, which are still drawn while the next stage loads.</summary>
    private TreasureHuntBulkLoader? _shownAssets;
    private GPoint _lastClickPosition;

    /// <summary>Where the view has last set out to follow the ship.</summary>
    private IsoPoint _followedTo;

    /// <summary>The clouds have been told to open, and wait for a map to open on.</summary>
    private bool _unlockWaits;

    public TreasureHuntScreen()
    {
        _layers = new TreasureHuntLayers(_lock);
        _states.MapState(TreasureHuntState.Loading, LoadEnter);
        // CenterOnShip runs on leaving Initializing, which is when InitEnter switches to Playing,
        // so the view glides to the ship once the layers are filled.
        _states.MapState(TreasureHuntState.Initializing, InitEnter, CenterOnShip);
    }

    public TreasureHuntConfigData ConfigData { get; private set; } = null!;

    public TreasureHuntState State => _states.CurrentState;

    public bool IsLoading => State is TreasureHuntState.None or TreasureHuntState.Loading;

    /// <summary>The map is there and open, the ship lies still on the tile that the model has for it, and so does the view.</summary>
    public bool IsAtRest => TakesTaps && HasArrived && !IsFollowing;

    private bool TakesTaps => State == TreasureHuntState.Playing && !_lock.IsLocked && _layers.IsClear;

    private bool HasArrived => _layers.HasArrivedAt(_model.LastShipPosition);

    public override void Init()
    {
        GameContext.SetValue(this);
        (LowestScale, HighestScale, ZoomStep) = (1, 2, 0.06);
        base.Init();
        UseCamera(CameraGroup.TreasureHunt, 0, 0, HighestScale);
        Engine.Instance.OnUpdate.Add(Update);
        Reload();
        GameContext.StartControl(this);
    }

    public override void Start()
    {
        if (IsRendered)
            return;
        // A failed load is tried again when the screen is next shown.
        if (State == TreasureHuntState.Failed)
            Reload();
        base.Start();
        _cameraData.Update(this, ConfigData);
        CenterOnShip();
        GameContext.SoundService.PlayFx(FxKey.ShipDeparture);
    }

    public override void Stop()
    {
        base.Stop();
        if (State != TreasureHuntState.None)
            GameContext.SoundService.PlayFx(FxKey.ShipDeparture);
    }

    public override void Render(GCameraController camera)
    {
        if (!IsRendered)
            return;
        // While the next stage loads, the old map is still drawn and needs its own configuration;
        // ConfigData serves only when the layers have none.
        _cameraData.Update(this, _layers.Config ?? ConfigData);
        _layers.Render(Engine.Instance.Context, _cameraData);
        UpdateElasticZoom(Engine.Instance.CurrentFrameDelta);
    }

    /// <summary>
    /// Does nothing while a load is running, because the state machine ignores a switch to the
    /// current state.
    /// </summary>
    public void Reload() => _states.SwitchToState(TreasureHuntState.Loading);

    public void Lock(Action? onLocked = null)
    {
        // A later lock cancels an opening that still waits for its map.
        _unlockWaits = false;
        _lock.SetLocked(true);
        AfterTheClouds(onLocked);
    }

    public void Unlock(Action? onUnlocked = null)
    {
        // Before Playing there is no map to show, so the wish is only noted and InitEnter carries
        // it out. The callback's time is counted from this call either way.
        _unlockWaits = State != TreasureHuntState.Playing;
        if (!_unlockWaits)
            _lock.SetLocked(false);
        AfterTheClouds(onUnlocked);
    }

    public void Click(GPoint point)
    {
        if (!TakesTaps)
            return;
        Engine.Instance.ClickGuard.Spend();
        _lastClickPosition = point;
        new TreasureHuntClick(_layers.TileAt(point)).Execute();
    }

    public void SpawnFeedback(bool isWaterTile)
    {
        _layers.ShakeShip();
        if (isWaterTile)
            _layers.WaterClick(_lastClickPosition.X, _lastClickPosition.Y);
    }

    public bool IsPositionInsideCamera(int isoX, int isoY)
    {
        var (x, y) = TileMapUtils.IsoToScreenVirtual(isoX, isoY, ConfigData);
        return _cameraData.CameraRect.Contains(x, y);
    }

    public GPoint GetStagePosition(int isoX, int isoY)
    {
        var (x, y) = TileMapUtils.IsoToScreenVirtual(isoX, isoY, ConfigData);
        // With CameraX 100, zoom 2 and focus 400, a tile at x 150 lands at (150 - 100) * 2 + 400 =
        // 500.
        return new GPoint((x - CameraX) * CameraZoom + DefaultCameraFocusX, (y - CameraY) * CameraZoom + DefaultCameraFocusY);
    }

    public void CenterCameraToPosition(int isoX, int isoY)
    {
        var (x, y) = TileMapUtils.IsoToScreenVirtual(isoX, isoY, ConfigData);
        GlideTo(x, y, CenteringSeconds);
    }

    protected override void OnDispose()
    {
        Engine.Instance.OnUpdate.Remove(Update);
        _states.SwitchToState(TreasureHuntState.None);
        _layers.Dispose();
        // Disposing the loader takes its listener off, so a load still under way can no longer
        // switch the state.
        _bulkLoader?.Dispose();
        _shownAssets?.Dispose();
        base.OnDispose();
    }

    private static void AfterTheClouds(Action? callback)
    {
        if (callback is not null)
            GameContext.SynchronizedTime.AddTrigger(callback, FogAnimation.Duration);
    }

    private void Update(double deltaMs)
    {
        // While a stage loads, the model has that one and the layers the one before.
        if (State != TreasureHuntState.Playing)
            return;
        _layers.Update(deltaMs, _model);
        // The layers move on even when the screen is not shown; only the view waits for that.
        if (IsRendered)
            FollowShip();
    }

    /// <summary>So the next arrows lie where the last ones did, and the player can go on clicking.</summary>
    private void FollowShip()
    {
        if (_followedTo == _model.LastShipPosition)
            return;
        // Noted first, so that one move of the ship in the model starts one pursuit and not a new
        // one in each frame.
        _followedTo = _model.LastShipPosition;
        Follow(() => (_layers.ShipPoint, !HasArrived));
    }

    private void LoadEnter()
    {
        _layers.StandStill();
        // Comes before the size and the camera position, which are both worked out from it.
        ConfigData = new TreasureHuntConfigData(_model.Size, _model.ArrowsTexture, _model.CurrentMapDefId);
        (Width, Height) = ((int)ConfigData.Width, (int)ConfigData.Height);
        OnResize();
        StopInertia();
        StopTween();
        var (x, y) = TileMapUtils.IsoToScreenVirtual(_model.LastShipPosition.X, _model.LastShipPosition.Y, ConfigData);
        SetCameraToPosition(x, y, HighestScale);
        // After a success InitEnter has taken the loader over and this is null; after a failure
        // the old one is still here.
        _bulkLoader?.Dispose();
        _bulkLoader = new TreasureHuntBulkLoader(_model.ShipModel, _model.CurrentMapDefId, LoadComplete);
        // Comes after the assignment because the callback may run inside Start, and InitEnter then
        // takes the loader from the field.
        _bulkLoader.Start();
    }

    private void LoadComplete(bool success) => _states.SwitchToState(success ? TreasureHuntState.Initializing : TreasureHuntState.Failed);

    private void InitEnter()
    {
        // The layers let go of the old pictures before the loader that keeps them in memory is
        // disposed, and get new ones only afterwards.
        _layers.Reset();
        _shownAssets?.Dispose();
        (_shownAssets, _bulkLoader) = (_bulkLoader, null);
        _layers.Initialize(ConfigData, _model);
        _states.SwitchToState(TreasureHuntState.Playing);
        // Only now, since Unlock called before Playing would merely note the wish again.
        if (_unlockWaits)
            Unlock();
    }

    private void CenterOnShip() => CenterCameraToPosition(_model.LastShipPosition.X, _model.LastShipPosition.Y);
}
