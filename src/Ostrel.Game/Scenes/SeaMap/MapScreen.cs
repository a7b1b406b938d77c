namespace Ostrel.Game.Scenes;

/// <summary>The sea with its islands and the ships under way: a stack of layers from the render config of the present theme.</summary>
public sealed class MapScreen : BaseScreen
{
    private const double DefaultCameraX = 1125;
    private const double DefaultCameraY = 1225;

    /// <summary>Of the zoom's range. So near the signs show their words.</summary>
    private const double HomeZoomShare = 0.7;

    /// <summary>The zoom is saved in such steps.</summary>
    private const double SavedStep = 0.001;

    /// <summary>A ship within this share of the stage from an edge counts as out of sight.</summary>
    private const double SightMargin = 0.05;
    private const double GlideSeconds = 0.5;

    /// <summary>The share of the glide after which the ship begins to swell.</summary>
    private const double FocusDelay = 0.8;
    private const int EditorLocationDefId = 1;

    /// <summary>So far from the middle of the view the outermost isles stay, in halves of it. Farther out lies the main display.</summary>
    private const double OuterIsles = 0.5;

    private static readonly Logger Log = Logger.Of<MapScreen>();

    private readonly List<MapLayerRenderer> _layers = [];

    /// <summary>For <see cref="Limit"/>.</summary>
    private readonly List<MapLocationModel> _isles = [];
    private MapLocationLayerRenderer? _locationLayer;
    private MapFogLayerRenderer? _fogLayer;
    private MapShipsLayerRenderer? _shipLayer;
    private VesselsModel _vessels = null!;
    private MapLocationModel? _mapEditorLocation;

    public static MapScreen? Instance { get; private set; }

    /// <summary>Only the focused ship is drawn, while the list of the fleet is open.</summary>
    public bool HideShips
    {
        get;
        set
        {
            field = value;
            _shipLayer?.HideShips = value;
        }
    }

    public UISignal0 OnDragBegins { get; } = new();

    /// <summary>So many units of the interface at the left lie under the list of the fleet.</summary>
    public double ListEdge { get; set; }

    private double ListPixels => ListEdge * GameContext.UIFramework.DeviceScale;

    private double HomeZoom => Math.Round(MinScale + HomeZoomShare * (MaxScale - MinScale), 2);

    public override void Init()
    {
        if (Instance is not null)
            throw new InvalidOperationException("MapScreen is singleton!");
        Instance = this;
        GameContext.SetValue(this);
        var config = GameContext.ThemeLoader.GetMapRenderCfg();
        (Width, Height) = (config.Int("width"), config.Int("height"));
        UpdateScales();
        base.Init();
        (LeftOffset, RightOffset, TopOffset, BottomOffset) = (1024, 512, 512, 256);
        ForgetUnchosenZoom();
        UseCamera(CameraGroup.MapScreen, DefaultCameraX, DefaultCameraY, GameContext.GameSettings.MapScale is > 0 and var saved ? saved : 1);
        _vessels = GameContext.VesselsModel;
        _vessels.AddEventListener(VesselsModelEvent.ShipFocused, OnShipFocused);
        InitLayers(config);
        OnResize();
        GameContext.StartControl(this);
    }

    public override void Start()
    {
        if (IsRendered)
            return;
        base.Start();
        GameContext.SoundService.PlayMusic(MusicKey.Map);
    }

    public override void Render(GCameraController camera)
    {
        if (!IsRendered)
            return;
        var (from, to) = (GetIsoPosition(0, 0), GetIsoPosition(DefaultCameraFocusX * 2, DefaultCameraFocusY * 2));
        var frame = new MapScreenRenderData(Engine.Instance.Context, from.X, from.Y, to.X, to.Y, CameraZoom, Engine.Instance.CurrentFrameDelta);
        foreach (var layer in _layers)
            layer.Render(frame);
        UpdateElasticZoom(frame.DeltaTime);
    }

    public override void StartDragging(double x, double y)
    {
        OnDragBegins.Dispatch();
        base.StartDragging(x, y);
    }

    /// <summary>What is seen at a point of the stage, and in the open water whoever lives beside it.</summary>
    public IInteractable? GetInteractable(double stageX, double stageY)
    {
        var (x, y) = GetIsoPosition(stageX, stageY);
        return _fogLayer?.SeenAtIsoPos(x, y) ?? _fogLayer?.FogAtIsoPos(x, y) ?? _shipLayer?.GetShipSeenAt(x, y)
            ?? _locationLayer?.SeenAtIsoPos(x, y) ?? _shipLayer?.GetShipAtIso(x, y) ?? (IInteractable?)GetPlaceBeside(x, y);
    }

    /// <summary>Whether an islet lies there to which nobody sails. Under most islands there is one that waits for them to go.</summary>
    public bool HasIsletAt(double stageX, double stageY)
    {
        var (x, y) = GetIsoPosition(stageX, stageY);
        return _layers.OfType<MapGroundLayerRenderer>().Any(layer => layer.GetIsletAt(x, y) is { } islet
            && GetPlaceBeside(islet.IsoX + islet.IsoWidth / 2, islet.IsoY + islet.IsoHeight / 2) is null);
    }

    /// <summary>Open water answers a click as it does in the harbour.</summary>
    public void WaterClick(double stageX, double stageY)
    {
        var (x, y) = GetIsoPosition(stageX, stageY);
        _shipLayer?.AddRipple(x, y);
        GameContext.SoundService.PlayFx(FxKey.WaterClick);
    }

    /// <inheritdoc cref="MapShipsLayerRenderer.GetShip"/>
    public ShipMapView? GetShip(int objectId) => _shipLayer?.GetShip(objectId);

    /// <inheritdoc cref="MapFogLayerRenderer.TweenFogAlpha"/>
    public void TweenFogAlpha(OutpostModel outpost, double endAlpha, double seconds) => _fogLayer?.TweenFogAlpha(outpost, endAlpha, seconds);

    /// <summary>Dresses the layers anew after the theme has changed; size, camera and the order of the layers stay.</summary>
    public override void SwapTheme()
    {
        var entries = GameContext.ThemeLoader.GetMapRenderCfg().Array("layer").ToLookup(static entry => entry.Text("type"));
        // Every layer lets go of the old pictures, which are about to leave the memory.
        foreach (var layers in _layers.GroupBy(static layer => layer.Type))
        {
            foreach (var (index, layer) in layers.Index())
                layer.SwapTheme(entries[layers.Key].ElementAtOrDefault(index));
        }
    }

    /// <summary>The map editor's tool: a new place follows the pointer until its button is released.</summary>
    public void StartLocationPlacement()
    {
        if (GameContext.MapModel.AddLocations([EditorLocationDefId], ObjectType.MapEditorLocation) is not [var place, ..])
            return;
        _mapEditorLocation = place;
        GameContext.SynchronizedTime.AddTicker(UpdateMapEditorLocationPosition);
    }

    public override void TouchUp(double x, double y) => EndLocationPlacement();

    /// <summary>
    /// Whoever has not chosen another zoom sees as much of the sea in any window; that is saved as 0. Nobody looks from farther away than a hand
    /// leaves him.
    /// </summary>
    protected override double FitZoom(double chosen) => GameContext.GameSettings.MapScale > 0 ? Math.Max(chosen, MinElasticZoom) : HomeZoom;

    /// <summary>Whoever chooses 1 is not taken for an older city.</summary>
    protected override void OnZoomed() => GameContext.GameSettings.MapScale =
        GameContext.GameSettings.MapScale == 0 && CameraZoom == HomeZoom ? 0 : Math.Abs(CameraZoom - 1) < SavedStep ? 1 + SavedStep : CameraZoom;

    /// <summary>Nobody gets lost in the clouds: the view stays between the outermost isles. Only who edits the map has work out there.</summary>
    protected override GPoint Limit(double x, double y)
    {
        _isles.Clear();
        if (!GameContext.GameSettings.MapEditor)
        {
            _locationLayer?.CopyPlacesTo(_isles);
            _fogLayer?.CopyPlacesTo(_isles);
        }
        if (_isles.Count == 0)
            return InWorld(x, y);
        var (west, north, east, south) = (double.MaxValue, double.MaxValue, double.MinValue, double.MinValue);
        foreach (var isle in _isles)
            (west, north, east, south) = (Math.Min(west, isle.IsoX), Math.Min(north, isle.IsoY), Math.Max(east, isle.IsoX), Math.Max(south, isle.IsoY));
        return InWorld(Between(west, east, DefaultCameraFocusX, CameraX, x), Between(north, south, DefaultCameraFocusY, CameraY, y));
    }

    protected override void UpdateScales() => (LowestScale, HighestScale) = (ScaleForDevice(0.8), ScaleForDevice(1.8));

    protected override void OnDispose()
    {
        foreach (var layer in _layers)
            layer.Dispose();
        EndLocationPlacement();
        Instance = null;
        _vessels.RemoveEventListener(VesselsModelEvent.ShipFocused, OnShipFocused);
        base.OnDispose();
    }

    /// <summary>Where the game has led the view farther out, or a wreck has just gone, nothing jumps: the hand only gets no farther.</summary>
    private double Between(double first, double last, double halfStage, double here, double goal)
    {
        var margin = Math.Min(OuterIsles * halfStage / CameraZoom, (last - first) / 4);
        return Math.Clamp(goal, Math.Min(here, first + margin), Math.Max(here, last - margin));
    }

    /// <summary>Older cities have saved it as 1, or as the lowest one of a window wider than the sea, at which no hand leaves it.</summary>
    private void ForgetUnchosenZoom()
    {
        var (settings, lowest) = (GameContext.GameSettings, (double)Capabilities.ScreenResolutionX / Width);
        if (settings.MapScale == 1 || (lowest > LowestScale && Math.Abs(settings.MapScale - lowest) <= SavedStep))
            settings.MapScale = 0;
    }

    /// <summary>A place before one that is done with.</summary>
    private MapLocationModel? GetPlaceBeside(double isoX, double isoY) =>
        _locationLayer?.MapLocationAtIsoPos(isoX, isoY) ?? _fogLayer?.OutpostAtIsoPos(isoX, isoY) ?? _fogLayer?.TreasureAtIsoPos(isoX, isoY)
        ?? _locationLayer?.QuietAtIsoPos(isoX, isoY) ?? _fogLayer?.QuietAtIsoPos(isoX, isoY);

    private void InitLayers(JsonView config)
    {
        foreach (var entry in config.Array("layer"))
        {
            MapLayerRenderer? layer = entry.Text("type") switch
            {
                MapLayerRenderer.Water => new MapWaterLayerRenderer(),
                MapLayerRenderer.Grid => new MapGridLayerRenderer(),
                MapLayerRenderer.Ground => new MapGroundLayerRenderer(),
                MapLayerRenderer.Destination => _locationLayer = new MapLocationLayerRenderer(),
                MapLayerRenderer.Ship => _shipLayer = new MapShipsLayerRenderer(),
                MapLayerRenderer.Fog => _fogLayer = new MapFogLayerRenderer(),
                _ => null,
            };
            if (layer is null)
                continue;
            layer.Init(entry);
            _layers.Add(layer);
        }
        if (_locationLayer is null || _shipLayer is null || _fogLayer is null)
            Log.Error("The sea map lacks its layer of places, of ships or of fog.");
        else
            _fogLayer.KeepOff(_locationLayer, () => _layers.OfType<MapGroundLayerRenderer>().SelectMany(static layer => layer.Islets));
    }

    private void OnShipFocused(VesselsModelEvent focused)
    {
        var ship = focused.Ships is [var first, ..] ? first : null;
        var (uniqueId, type) = (ship?.MapLocation?.UniqueId ?? 0, ship?.MapLocationType ?? ObjectType.NullType);
        var glide = ship is null || GetShip(ship.ObjectId) is not { } view || IsInSight(view) ? 0 : GlideTo(view);
        GameContext.MapModel.ShowPathForLocation(uniqueId, type);
        GameContext.ContractorsModel.ShowPathForLocation(uniqueId, type);
        GameContext.SocialContracts.ShowPathForLocation(uniqueId, type);
        GameContext.OutpostsModel.ShowPathForLocation(uniqueId, type);
        GameContext.GlobalContractorsModel.ShowPathForLocation(uniqueId, type);
        _shipLayer?.UpdateFocus(FocusDelay * glide);
    }

    private bool IsInSight(ShipMapView ship)
    {
        var (x, y) = (DefaultCameraFocusX + (ship.IsoX - CameraX) * CameraZoom, DefaultCameraFocusY + (ship.IsoY - CameraY) * CameraZoom);
        var (left, top) = (ListPixels + SightMargin * StageWidth, SightMargin * StageHeight);
        return new GRectangle(left, top, (1 - SightMargin) * StageWidth - left, StageHeight - 2 * top).Contains(x, y) && !GameContext.UI.HitTest(x, y);
    }

    /// <summary>To the middle of what the list of the fleet leaves free; returns the seconds that it takes.</summary>
    private double GlideTo(ShipMapView ship)
    {
        GlideTo(ship.IsoX - ListPixels / 2 / CameraZoom, ship.IsoY, GlideSeconds);
        return GlideSeconds;
    }

    private void UpdateMapEditorLocationPosition(double deltaTime)
    {
        var (x, y) = GetIsoPosition(GameContext.NativeStage.StageX, GameContext.NativeStage.StageY);
        _mapEditorLocation?.UpdatePosition(x - _mapEditorLocation.IsoWidth * 0.5, y - _mapEditorLocation.IsoHeight * 0.5);
    }

    private void EndLocationPlacement()
    {
        GameContext.SynchronizedTime.RemoveTicker(UpdateMapEditorLocationPosition);
        _mapEditorLocation = null;
    }
}
