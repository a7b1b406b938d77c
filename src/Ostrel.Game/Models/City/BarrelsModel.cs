using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The barrels in the harbour: plain ones that keep coming, one that opens after a video, and one that leads to the offer wall.</summary>
public sealed partial class BarrelsModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    public const int DefaultBarrelDefId = 1;

    /// <summary>Seconds until it is asked again whether there is an offer wall barrel.</summary>
    public const int OfferwallServiceCheckDelay = 10;

    /// <summary>Seconds until the offer wall barrel comes up when its offer already runs.</summary>
    public const int OfferwallBarrelTimeOffset = 15;

    private const int HeldBackFor = 5;

    private static readonly Logger Log = Logger.Of<BarrelsModel>();

    private readonly SynchronizedTime _time = GameContext.SynchronizedTime;
    private readonly OrderedDictionary<int, Floating> _barrels = [];
    private List<Vector2D> _positions = [];
    private BarrelDefinition? _definition;
    private OfferwallBarrelDefinition? _offerwallBarrelDefinition;
    private double _lastBarrelSeed;
    private int _barrelId;

    /// <summary>While the player has no hand free, none comes up: it would sink again before he can take it.</summary>
    public bool IsHeldBack { get; set; }

    public bool IsBarrelActive => _definition is not null;

    public bool IsOfferwallBarrelActive => _offerwallBarrelDefinition is not null;

    public string? NameLoc => _definition?.NameLoc;

    public string? ModelName => _definition?.ModelName;

    /// <summary>Rounds up, but not for the noise of floating-point steps.</summary>
    public static double Ceil(double value) => Math.Ceiling(Math.Floor(value * 10000 + 0.5) / 10000);

    public void Init(JsonView login)
    {
        // Whatever its name says, this is the seed of the next draw.
        _lastBarrelSeed = login.Number("last_barrel_amount") is var seed && double.IsFinite(seed) ? seed : 0;
        ReadVideoBarrel(login);
    }

    public void Write(Utf8JsonWriter json)
    {
        json.WriteNumber("last_barrel_amount", _lastBarrelSeed);
        WriteVideoBarrel(json);
    }

    /// <summary>Lets plain barrels of a kind come from now on. All that float make way for them.</summary>
    public void InitBarrel(BarrelDefinition barrelDef)
    {
        if (_definition?.DefId == barrelDef.DefId)
            return;
        foreach (var barrel in GetBarrels())
            barrel.SetClicked();
        _positions = [.. barrelDef.Positions.Reverse()];
        _definition = barrelDef;
        SetTrigger();
    }

    /// <param name="spawnTime">Seconds until it comes up.</param>
    public void InitOfferwallBarrel(OfferwallBarrelDefinition barrelDef, int spawnTime)
    {
        if (_offerwallBarrelDefinition == barrelDef)
            return;
        _offerwallBarrelDefinition = barrelDef;
        _time.AddTrigger(SpawnOfferwallBarel, spawnTime);
    }

    public BarrelModel? GetBarrel(int objectId) => _barrels.GetValueOrDefault(objectId)?.Barrel;

    public List<BarrelModel> GetBarrels() => [.. _barrels.Values.Select(static floating => floating.Barrel)];

    public void RemoveBarrel(int objectId)
    {
        if (!_barrels.Remove(objectId, out var floating))
            return;
        var barrel = floating.Barrel;
        barrel.RemoveEventListener(BarrelModelEvent.LifespanOver, OnLifespanOver);
        barrel.Dispose();
        floating.TakenFrom?.Add(barrel.Pos);
        DispatchEvent(new BarrelsModelEvent(BarrelsModelEvent.BarrelsRemoved) { Barrels = [barrel] });
    }

    /// <summary>Draws what the next plain barrel holds. A server repeats these steps, so their order and rounding are binding.</summary>
    public BarrelMaterial GetNextBarrellMaterial()
    {
        var level = GameContext.PlayerModel.Level;
        PseudoRandom.Seed = _lastBarrelSeed;
        var material = _definition!.GetMaterialDefinition((int)PseudoRandom.NextIntRange(0, _definition.TotalMaterials - 1));
        var drawn = PseudoRandom.NextIntRange(
            Ceil(Math.Pow(level, material.ExponentMin) + material.OffsetMin),
            Ceil(Math.Pow(level, material.ExponentMax) + material.OffsetMax));
        _lastBarrelSeed = Math.Ceiling(PseudoRandom.NextInt());
        return new BarrelMaterial(material, (int)Ceil(material.Koef * drawn), level);
    }

    public void Dispose()
    {
        _time.RemoveTrigger(SpawnBarrel);
        _time.RemoveTrigger(SpawnVideoRewardBarrel);
        _time.RemoveTrigger(OnNextVideoCycle);
        _time.RemoveTrigger(SpawnOfferwallBarel);
        EndVideo();
    }

    private void SetTrigger()
    {
        _time.RemoveTrigger(SpawnBarrel);
        if (_definition is { SpawnTime: { } pause, TotalMaterials: > 0 })
            _time.AddTrigger(SpawnBarrel, Utils.RandomNumber((int)Math.Ceiling(pause.X), (int)Math.Ceiling(pause.Y)));
        else
            Log.Warn("Barrel {0} has no contents or no spawn time; none will come.", _definition?.DefId);
    }

    private void SpawnBarrel()
    {
        if (IsHeldBack)
        {
            _time.AddTrigger(SpawnBarrel, HeldBackFor);
            return;
        }
        SpawnAtFreeSpot(_definition!);
        SetTrigger();
    }

    private void SpawnOfferwallBarel()
    {
        var definition = _offerwallBarrelDefinition!;
        Launch(definition, definition.Position, definition.EndTime - _time.Timestamp, takenFrom: null);
    }

    private void SpawnAtFreeSpot(BarrelDefinition definition)
    {
        if (_positions.Count == 0)
            return;
        var position = ArrayUtils.GetRandomItem(_positions);
        _positions.Remove(position);
        Launch(definition, position, definition.Lifespan, _positions);
    }

    private void Launch(BarrelDefinition definition, Vector2D position, int lifespan, List<Vector2D>? takenFrom)
    {
        var barrel = new BarrelModel(_barrelId++, position, definition, lifespan);
        barrel.AddEventListener(BarrelModelEvent.LifespanOver, OnLifespanOver);
        _barrels.Add(barrel.ObjectId, new Floating(barrel, takenFrom));
        DispatchEvent(new BarrelsModelEvent(BarrelsModelEvent.BarrelsSpawned) { Barrels = [barrel] });
    }

    private void OnLifespanOver(BarrelModelEvent over) => RemoveBarrel(((BarrelModel)over.Target!).ObjectId);

    /// <param name="TakenFrom">A spot goes back only to the list that it came from: a newer list has it already.</param>
    private sealed record Floating(BarrelModel Barrel, List<Vector2D>? TakenFrom);
}

public sealed class BarrelsModelEvent(EventType<BarrelsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<BarrelsModelEvent> BarrelsSpawned = new("BarrelsModelEvent.BARRELS_SPAWNED");
    public static readonly EventType<BarrelsModelEvent> BarrelsRemoved = new("BarrelsModelEvent.BARRELS_REMOVED");

    /// <summary>The video of a barrel has ended; whoever listens tells the server and pays.</summary>
    public static readonly EventType<BarrelsModelEvent> VideoCompleted = new("BarrelsModelEvent.VIDEO_COMPLETED");

    public IReadOnlyList<BarrelModel> Barrels { get; init; } = [];

    /// <summary>The video was watched to its end.</summary>
    public bool Watched { get; init; }
}
