using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Services;

namespace Ostrel.Game.Scenes;

/// <summary>The harbour city: a stack of layers from the render config of the present theme.</summary>
public sealed class CityScreen : BaseScreen
{
    private const double DefaultCameraX = 1972;
    private const double DefaultCameraY = 1019;
    private const double DocksX = 2130;
    private const double DocksY = 1455;

    private static CityScreen? _instance;

    private readonly List<CityLayerRenderer> _layers = [];
    private readonly List<TileLayerRenderer> _groundLayers = [];
    private GameSettingsModel _gameSettings = null!;
    private WaterLayerRender? _waterLayer;

    /// <summary>What a tester has chosen.</summary>
    private double? _lowestScale;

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
            _gameSettings.CityScale);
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

    /// <summary>Jumps to the docks at the present zoom.</summary>
    public void SetCameraOnDocks() => TweenCameraToPosition(DocksX, DocksY, 0, 0);

    public void SetMinCityScreen(double value)
    {
        _lowestScale = value;
        OnResize();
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
        GameContext.SoundService.PlayFx(FxKey.WaterClick);
    }

    /// <summary>Dresses the layers anew after the theme has changed; camera, clouds and the order of the layers stay.</summary>
    public void SwapTheme()
    {
        var ground = 0;
        var index = 0;
        foreach (var entry in GameContext.ThemeLoader.GetCityRenderCfg().Array("layer"))
        {
            switch (entry.Text("type"))
            {
                case CityLayerRenderer.Ground when ground < _groundLayers.Count:
                    _groundLayers[ground++].SwapTheme(entry);
                    break;
                case CityLayerRenderer.Ground:
                    var layer = new TileLayerRenderer(CityLayerRenderer.Ground);
                    layer.Init(entry);
                    _groundLayers.Insert(ground++, layer);
                    _layers.Insert(Math.Min(index, _layers.Count), layer);
                    break;
                case CityLayerRenderer.Water:
                    _waterLayer?.SwapTheme(entry);
                    break;
            }
            index++;
        }
        for (var i = _groundLayers.Count - 1; i >= ground; i--)
        {
            _groundLayers[i].Dispose();
            _layers.Remove(_groundLayers[i]);
            _groundLayers.RemoveAt(i);
        }
    }

    protected override void OnZoomed() => _gameSettings.CityScale = CameraZoom;

    /// <summary>On small screens the city may be seen from farther away.</summary>
    protected override void UpdateScales()
    {
        var device = Math.Min(1, GameContext.UIFramework.DeviceScale);
        HighestScale = Math.Floor(100 * device * 1.8 + 0.5) / 100;
        LowestScale = _lowestScale ?? Math.Floor(100 * device * 0.8 + 0.5) / 100;
    }

    protected override void OnDispose()
    {
        foreach (var layer in _layers)
            layer.Dispose();
        _instance = null;
        base.OnDispose();
    }

    private void AddLayer(JsonView entry)
    {
        switch (entry.Text("type"))
        {
            case CityLayerRenderer.Cloud:
                Add(new CloudLayerRenderer(CityLayerRenderer.Cloud, Width, Height), entry);
                break;
            case CityLayerRenderer.Ground:
                _groundLayers.Add(Add(new TileLayerRenderer(CityLayerRenderer.Ground), entry));
                break;
            case CityLayerRenderer.Water:
                _waterLayer = Add(new WaterLayerRender(CityLayerRenderer.Water), entry);
                break;
        }
    }

    private T Add<T>(T layer, JsonView entry)
        where T : CityLayerRenderer
    {
        layer.Init(entry);
        _layers.Add(layer);
        return layer;
    }
}
