namespace Ostrel.Game.Scenes;

/// <summary>Fireworks and snow, between the scenes and the interface and in pixels of the stage. It takes no input.</summary>
public sealed class EffectsScreen : GComponent
{
    private const int StarBurst = 13;

    // Stars after the first one: of a new show, what each further call adds, and the most.
    private const int FirstStars = 5;
    private const int MoreStars = 2;
    private const int MostStars = 15;

    /// <summary>Pixels below the stage at which a spark is gone.</summary>
    private const int BelowTheStage = 30;

    private static EffectsScreen? _instance;

    private IStage _nativeStage = null!;
    private GCameraController _camera = null!;
    private ParticleSystemsManager? _particles;
    private SnowflakeLayer? _snowflakeLayer;
    private AssetHandle? _atlas;
    private bool _isRendered;

    private FireworkParticleData? Fireworks => _particles?.GetParticleData(this, ParticleDefinition.Firework2) as FireworkParticleData;

    public override void Init()
    {
        if (_instance is not null)
            throw new InvalidOperationException("EffectsScreen is singleton!");
        _instance = this;
        GameContext.SetValue(this);
        _nativeStage = GameContext.NativeStage;
        _camera = CameraGroup.GetCameraFor(CameraGroup.Effects);
        Node.AddChild(_camera.Node);
        Node.CameraGroup = CameraGroup.Effects;
        if (GameContext.Features.IsEnabled(Feature.ParticleScreen))
        {
            _particles = new ParticleSystemsManager();
            // The first show should not have to wait for its sparks.
            _atlas = GameContext.AssetStorage.GetAtlas(ParticleEmitter.ParticleAtlas);
            _atlas.AddObserver(this, static () => { });
            GameContext.CityScreen?.OnStarted.Add(OnCityStarted);
        }
        if (GameContext.Features.IsEnabled(Feature.Snowflake))
            _snowflakeLayer = new SnowflakeLayer();
        OnResize();
    }

    public void Start() => _isRendered = true;

    public void Stop() => _isRendered = false;

    public void OnResize()
    {
        (_camera.Node.X, _camera.Node.Y) = (_nativeStage.StageWidth * 0.5, _nativeStage.StageHeight * 0.5);
        _snowflakeLayer?.OnResize();
    }

    public override void Render(GCameraController camera)
    {
        if (!_isRendered)
            return;
        var engine = Engine.Instance;
        _particles?.UpdateAndRender(engine.CurrentFrameDelta, engine.Context);
        _snowflakeLayer?.Render(engine.CurrentFrameDelta, engine.Context);
    }

    /// <summary>
    /// Starts a show in the middle of the stage, or lets the one that runs go on for longer. Only in the city: at sea nobody would know
    /// what is celebrated.
    /// </summary>
    public void SpawnFireworks()
    {
        if (_particles is null || GameContext.CityScreen is not { IsRendered: true })
            return;
        if (Fireworks is { Count: not 0 } show)
        {
            show.Count = Math.Min(show.Count + MoreStars, MostStars);
            return;
        }
        // The last stars of the show before fall by themselves: the next call must find the new one.
        _particles.RemoveParticles(this);
        var (width, height) = (_nativeStage.StageWidth, _nativeStage.StageHeight);
        var (left, top) = (width / 4, height / 4);
        _particles.AddParticles(
            [new FireworkParticleData(StarBurst, left, width - left, top, height - top, height + BelowTheStage) { Count = FirstStars }], this);
    }

    protected override void OnDispose()
    {
        _particles?.Dispose();
        _particles = null;
        _atlas?.RemoveObserver(this);
        _snowflakeLayer?.Dispose();
        _snowflakeLayer = null;
        if (_instance == this)
            _instance = null;
    }

    private void OnCityStarted(bool started)
    {
        if (started)
            return;
        _particles?.RemoveParticles(this, disposeParticles: true);
        // Also what still falls from the show before.
        _particles?.CleanupEmitters();
    }
}
