using System.Globalization;

namespace Ostrel.Game.Scenes;

/// <summary>All that is drawn of one map. It sets the ship sailing when the model has moved it.</summary>
public sealed class TreasureHuntLayers : IDisposable
{
    private const string AtlasResourceName = "treasure_hunt";
    private const double CameraSetBack = 150;
    private const double SplashEndScale = 2.8;

    private readonly ParticleSystemsManager _particles = new();
    private readonly ShipAnimationController _animationController;
    private readonly TreasureHuntScreenLock _lock;

    /// <summary>From the bottom to the top.</summary>
    private TreasureHuntLayer[] _layers = [];
    private TreasureHuntFogLayer? _fog;
    private IsoPoint _lastShipPosition;

    public TreasureHuntLayers(TreasureHuntScreenLock screenLock) => (_lock, _animationController) = (screenLock, new(_particles));

    /// <summary>Of the map that is drawn; null while there is none.</summary>
    public TreasureHuntConfigData? Config { get; private set; }

    public static string AtlasKey(int defId) => string.Create(CultureInfo.InvariantCulture, $"{AtlasResourceName}_{defId}");

    public static string AtlasName(int defId, string? texture) => $"{AtlasKey(defId)}_{texture}";

    /// <summary>The harbour's slant.</summary>
    public static GMatrix3D CreateCameraMatrix() => CityScreen.CreateCameraMatrix().AppendTranslation(0, 0, CameraSetBack);

    /// <summary>The clouds are neither closing nor opening.</summary>
    public bool IsClear => _fog is { IsMoving: false };

    /// <summary>On the map; the ship may be under way.</summary>
    public GPoint ShipPoint => _animationController.ShipPoint;

    public bool HasArrivedAt(IsoPoint tile) => _lastShipPosition == tile && _animationController.CurrentState != TreasureHuntAnimationState.Sailing;

    public void Initialize(TreasureHuntConfigData config, TreasureHuntModel model)
    {
        var tiles = model.Tiles;
        Config = config;
        _layers =
        [
            new TreasureHuntWaterLayer(config, tiles),
            new TreasureHuntWavesLayer(config, tiles),
            new TreasureHuntObstaclesLayer(config, tiles, y => y <= ShipPoint.Y),
            new TreasureHuntUILayer(config, tiles, _animationController),
            new TreasureHuntShipLayer(config, tiles, _animationController, _particles, model.ShipModel),
            new TreasureHuntObstaclesLayer(config, tiles, y => y > ShipPoint.Y),
            new TreasureHuntWaterChestsLayer(config, tiles, _particles),
            new TreasureHuntLandChestsLayer(config, tiles),
            _fog = new TreasureHuntFogLayer(config, tiles, _lock),
        ];
        _animationController.Teleport(_lastShipPosition = model.LastShipPosition, config);
        // The frame in which the files arrive may be drawn before its update.
        Update(0, model);
    }

    public void Update(double deltaMs, TreasureHuntModel data)
    {
        if (_lastShipPosition != data.LastShipPosition)
            _animationController.Sail(_lastShipPosition, _lastShipPosition = data.LastShipPosition, Config!);
        _animationController.Update(deltaMs / 1000);
        foreach (var layer in _layers)
            layer.Update(deltaMs / 1000, data);
    }

    public void Render(GContext context, TreasureHuntCameraData cameraData)
    {
        foreach (var layer in _layers)
            layer.Render(context, cameraData);
    }

    /// <summary>The tile of what is seen there: what stands up is drawn over the tiles behind it.</summary>
    public IsoPoint TileAt(GPoint point) => Enumerable.Reverse(_layers).Select(layer => layer.FindAt(point)).OfType<IsoPoint>().First();

    /// <summary>No more updates will come for this map: clouds that are closing must not be left ajar.</summary>
    public void StandStill() => _fog?.FinishMoving();

    public void ShakeShip() => _animationController.Shake();

    public void WaterClick(double x, double y)
    {
        var splash = new WaterClickView(x, y) { EndScale = SplashEndScale };
        _particles.AddParticles(splash.Particles, splash);
    }

    public void Reset()
    {
        foreach (var layer in _layers)
            layer.Dispose();
        (_layers, _fog, Config) = ([], null, null);
        _animationController.SetTarget(null);
    }

    public void Dispose()
    {
        Reset();
        _particles.Dispose();
    }
}
