namespace Ostrel.Game.Scenes;

/// <summary>The harbour city: a stack of layers from the render config of the present theme.</summary>
public sealed partial class CityScreen : BaseScreen
{
    /// <summary>The tilt of the camera that looks at 3D models, in degrees.</summary>
    public const double CameraAngle = 120;

    /// <summary>By how much that tilt shortens the ground: the cosine of what it lacks to 180 degrees.</summary>
    public const double CompensationFactor = 0.5;

    private const double DefaultCameraX = 1972;
    private const double DefaultCameraY = 1019;
    private const double DocksX = 2130;
    private const double DocksY = 1455;

    private static readonly GVector3D AxisX = new(1, 0, 0);
    private static readonly GVector3D LineOfSight = new GMatrix3D().AppendRotation(CameraAngle, AxisX).TransformVector(new GVector3D(0, 0, 1));

    private static CityScreen? _instance;

    private GameSettingsModel _gameSettings = null!;

    /// <summary>What a tester has chosen.</summary>
    private double? _lowestScale;

    /// <summary>Leads from the space of the models to the flat picture.</summary>
    public static GMatrix3D CreateCameraMatrix() =>
        new GMatrix3D().AppendRotation(CameraAngle, AxisX).AppendTranslation(0, 0, GProjectionMatrix.Far);

    /// <summary>Another point that is seen where that one is.</summary>
    public static GVector3D Ahead(GVector3D point) => new(point.X + LineOfSight.X, point.Y + LineOfSight.Y, point.Z + LineOfSight.Z);

    public override void Init()
    {
        if (_instance is not null)
            throw new InvalidOperationException("CityScreen is singleton!");
        _instance = this;
        GameContext.SetValue(this);
        _gameSettings = GameContext.GameSettings;
        var config = GameContext.ThemeLoader.GetCityRenderCfg();
        Width = config.Int("width");
        Height = config.Int("height");
        UpdateScales();
        base.Init();
        UseCamera(
            CameraGroup.CityScreen,
            config.Has("defaultCameraX") ? config.Number("defaultCameraX") : DefaultCameraX,
            config.Has("defaultCameraY") ? config.Number("defaultCameraY") : DefaultCameraY,
            _gameSettings.CityScale is > 0 and var saved ? saved : 1);
        foreach (var entry in config.Array("layer"))
            AddLayer(entry);
        OnResize();
    }

    public override void Start()
    {
        if (IsRendered)
            return;
        base.Start();
        GameContext.SoundService.PlayMusic(MusicKey.City);
    }

    public override void Stop()
    {
        VesselLayer?.Stop();
        base.Stop();
    }

    public override void Render(GCameraController camera)
    {
        if (!IsRendered)
            return;
        var (halfWidth, halfHeight) = (DefaultCameraFocusX / CameraZoom, DefaultCameraFocusY / CameraZoom);
        var frame = new CityFrame(
            CameraX - halfWidth,
            CameraY - halfHeight,
            CameraX + halfWidth,
            CameraY + halfHeight,
            Engine.Instance.CurrentFrameDelta,
            Engine.Instance.Context,
            Camera);
        foreach (var layer in _layers)
        {
            if (layer.Type != CityLayerRenderer.Cloud || _gameSettings.Clouds)
                layer.Render(frame);
        }
        UpdateElasticZoom(frame.DeltaTime);
    }

    /// <summary>At the present zoom.</summary>
    public void SetCameraOnDocks() => LookAt(DocksX, DocksY);

    public void SetMinCityScreen(double value)
    {
        _lowestScale = value;
        OnResize();
    }

    /// <summary>What a tap on this point of the stage means. Buildings and plots come first, decorations last.</summary>
    public IInteractable? GetInteractable(double stageX, double stageY)
    {
        var (x, y) = GetIsoPosition(stageX, stageY);
        return BuildingLayer?.InteractableAtIsoPos(x, y)
            ?? BuildingLayer?.BuildareaAtIsoPos(x, y)
            ?? PickOnWater(GetRayOrigin(stageX, stageY))
            ?? DecorationsRenderer?.InteractableAt(x, y);
    }

    /// <summary>The point of the water under a point of the stage, in the space of the models.</summary>
    public GVector3D GetRayOrigin(double stageX, double stageY)
    {
        var (x, y) = GetIsoPosition(stageX, stageY);
        return new GVector3D(x, -y / CompensationFactor, 0);
    }

    /// <summary>A tap that may have hit open water.</summary>
    public void TryWaterClick(double stageX, double stageY)
    {
        if (stageX < 0 || stageY < 0 || stageX > StageWidth || stageY > StageHeight)
            return;
        var point = GetIsoPosition(stageX, stageY);
        var (x, y) = ((int)Math.Floor(point.X), (int)Math.Floor(point.Y));
        foreach (var layer in _groundLayers)
        {
            if (layer.GetPixelAlpha(x, y) >= 1)
                return;
        }
        ShowWaterSplash(x, y);
    }

    public void ShowWaterSplash(int x, int y)
    {
        VesselLayer?.AddWaterSplash(x, y);
        GameContext.SoundService.PlayFx(FxKey.WaterClick);
    }

    protected override void OnZoomed() => _gameSettings.CityScale = CameraZoom;

    protected override void UpdateScales()
    {
        HighestScale = ScaleForDevice(1.8);
        LowestScale = _lowestScale ?? ScaleForDevice(0.8);
    }

    protected override void OnDispose()
    {
        foreach (var layer in _layers)
            layer.Dispose();
        DecorationsRenderer?.Dispose();
        _instance = null;
        base.OnDispose();
    }

    private IInteractable? PickOnWater(GVector3D origin)
    {
        if (VesselLayer is not { } water)
            return null;
        var ahead = Ahead(origin);
        return water.BarrelAtIsoPos(origin, ahead)
            ?? water.CargoAtIsoPos(origin, ahead)
            ?? water.LostTreasureIsoPos(origin, ahead)
            ?? water.ShipAtIsoPos(origin, ahead)
            ?? water.BoatAtIsoPos(origin, ahead)
            ?? (IInteractable?)water.BoatCargoAtIsoPos(origin, ahead);
    }
}
