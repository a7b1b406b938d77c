namespace Ostrel.Game.Scenes;

/// <summary>
/// The effects of one part of a scene, started and stopped for their owners. An emitter that has no owner and no particles any
/// more serves the next effect of its kind.
/// </summary>
/// <param name="cameraMatrix3D">Of the layer with the ships: smoke rises from a point of their models.</param>
public sealed class ParticleSystemsManager(GMatrix3D? cameraMatrix3D = null) : IDisposable
{
    public const string TopLayer = "top";
    public const string BottomLayer = "bottom";

    private static readonly Dictionary<string, Kind> Kinds = new()
    {
        [ParticleDefinition.WindShipTrail] = new(static d => new WindshipTrailParticleEmitter(d), new ShipTrailParticleEmitterModule()),
        [ParticleDefinition.SteamShipTrail] = new(static d => new SteamshipTrailParticleEmitter(d), new ShipTrailParticleEmitterModule()),
        [ParticleDefinition.SteamShipSmoke] = new(static d => new SteamSmokeParticleEmitter(d), new SteamerSmokeParticleEmitterModule()),
        [ParticleDefinition.BarrelWave] = new(static d => new BarrelParticleEmitter(d), new BarrelParticleEmitterModule()),
        [ParticleDefinition.ChestWave] = new(static d => new ChestWaveParticleEmitter(d), new ChestWaveParticleEmitterModule()),
        [ParticleDefinition.BoatTrail] = new(static d => new BoatTrailParticleEmitter(d), new BoatTrailParticleEmitterModule()),
        [ParticleDefinition.WaterClick] = new(static d => new WaterClickParticleEmitter(d), new WaterClickParticleEmitterModule()),
        [ParticleDefinition.BuildingSmoke] = new(static d => new BuildingSmokeParticleEmitter(d), new BuildingSmokeEnitterModule()),
        [ParticleDefinition.BuildingIdle] = new(static d => new BuildingIdleParticleEmitter(d), new BuildingIdleEmitterModule()),
        [ParticleDefinition.TreasureHuntTrail] = new(static d => new TreasureHuntTrailParticleEmitter(d), new BoatTrailParticleEmitterModule()),
        [ParticleDefinition.Firework] = new(static d => new FireworkParticleEmitter(d), new FireworkEmitterModule()),
        [ParticleDefinition.Firework2] = new(static d => new FireworkParticleEmitter2(d), new FireworkEmitterModule2()),
    };

    /// <summary>In the order in which the layers were first met, which is that of their drawing.</summary>
    private readonly List<(string? Layer, GParticleSystem System)> _systems = [];
    private readonly List<ParticleEmitter> _emitters = [];

    /// <summary>Those at work and those that wait for it.</summary>
    public IReadOnlyList<ParticleEmitter> Emitters => _emitters;

    /// <summary>All emitters of a type share it. Null for an unknown type.</summary>
    public static ParticleEmitterModule? GetModule(string type) => Kinds.GetValueOrDefault(type)?.Module;

    /// <summary>Starts one effect for each entry; one that names no known effect is passed over.</summary>
    public void AddParticles(IReadOnlyList<ParticleData> particles, object owner)
    {
        foreach (var data in particles)
        {
            if (GameContext.Definitions.GetDefinition<ParticleDefinition>(ObjectType.Particle, data.DefId) is { Type: { } type } definition)
                (GetUnusedParticle(type) ?? NewEmitter(definition))?.Init(data, owner);
        }
    }

    public ParticleEmitter? GetUnusedParticle(string type)
    {
        foreach (var emitter in _emitters)
        {
            if (emitter is { Owner: null, IsBusy: false } && emitter.Type == type)
                return emitter;
        }
        return null;
    }

    /// <param name="type">Empty for any.</param>
    public bool HasParticles(object owner, string? type = "") => GetParticleData(owner, type) is not null;

    /// <summary>What the owner's first effect of this type was started with.</summary>
    public ParticleData? GetParticleData(object owner, string? type = "")
    {
        foreach (var emitter in _emitters)
        {
            if (Serves(emitter, owner, type))
                return emitter.ParticleData;
        }
        return null;
    }

    /// <param name="disposeParticles">The particles vanish at once; otherwise they live to their end.</param>
    public void RemoveParticles(object owner, bool disposeParticles = false, string? type = "")
    {
        foreach (var emitter in _emitters)
        {
            if (Serves(emitter, owner, type))
                emitter.DisableEmit(disposeParticles);
        }
    }

    /// <summary>All particles vanish; the effects go on.</summary>
    public void CleanupEmitters()
    {
        foreach (var emitter in _emitters)
            emitter.DisposeParticles();
    }

    /// <param name="deltaTime">Milliseconds.</param>
    /// <param name="layer">Null for all.</param>
    public void UpdateAndRender(double deltaTime, GContext context, string? layer = null)
    {
        foreach (var (name, system) in _systems)
        {
            if (layer is not null && name != layer)
                continue;
            system.Update(deltaTime);
            system.Render(context);
        }
        // Nobody comes back to stop a splash or a firework.
        foreach (var emitter in _emitters)
        {
            if (emitter is { Owner: not null, IsOver: true })
                emitter.DisableEmit(disposeParticles: false);
        }
    }

    public void Dispose()
    {
        foreach (var emitter in _emitters)
            emitter.Dispose();
        _emitters.Clear();
        foreach (var (_, system) in _systems)
            system.Dispose();
        _systems.Clear();
    }

    private static bool Serves(ParticleEmitter emitter, object owner, string? type) =>
        ReferenceEquals(emitter.Owner, owner) && (string.IsNullOrEmpty(type) || emitter.Type == type);

    private ParticleEmitter? NewEmitter(ParticleDefinition definition)
    {
        if (!Kinds.TryGetValue(definition.Type!, out var kind))
            return null;
        var emitter = kind.Create(definition);
        if (emitter is SteamSmokeParticleEmitter smoke)
            smoke.CameraMatrix = cameraMatrix3D;
        emitter.AddModule(kind.Module);
        SystemOf(definition.Layer).AddEmitter(emitter);
        _emitters.Add(emitter);
        return emitter;
    }

    private GParticleSystem SystemOf(string? layer)
    {
        if (_systems.Find(known => known.Layer == layer).System is not { } system)
            _systems.Add((layer, system = new GParticleSystem()));
        return system;
    }

    private sealed record Kind(Func<ParticleDefinition, ParticleEmitter> Create, ParticleEmitterModule Module);
}
