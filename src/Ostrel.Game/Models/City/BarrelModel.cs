namespace Ostrel.Game.Models;

/// <summary>One barrel on the water. It sinks when it is tapped, or when its time is up.</summary>
public sealed class BarrelModel : ContextEventDispatcher, IInteractable, IDisposable
{
    /// <summary>Seconds that its view takes to rise, to bob and to sink.</summary>
    public const int AppearTime = 3, UpTime = 2, DownTime = 2, SinkTime = 1;

    /// <summary>Seconds that a tapped barrel tilts before it sinks.</summary>
    public const double TiltTime = 0.3;

    private readonly SynchronizedTime _time = GameContext.SynchronizedTime;

    public BarrelModel(int objectId, Vector2D pos, BarrelDefinition definition, int lifespan)
    {
        (ObjectId, Pos, Definition) = (objectId, pos, definition);
        _time.AddTrigger(OnSinkTime, lifespan - DownTime);
        _time.AddTrigger(OnLifespanOver, lifespan);
    }

    public int ObjectId { get; }

    public Vector2D Pos { get; }

    public BarrelDefinition Definition { get; }

    /// <summary>It takes no more taps.</summary>
    public bool Clicked { get; private set; }

    /// <summary>It was emptied or sunk before its time.</summary>
    public bool IsSpent { get; private set; }

    public ObjectType ObjectType => Definition.ObjectType;

    public GRectangle Bounds => new(IsoX - 20, IsoY, 30, 30);

    public double IsoX => Pos.X;

    public double IsoY => Pos.Y;

    public double Scale => 1;

    public int DefId => Definition.DefId;

    public string? ModelName => Definition.ModelName;

    public GVector3D MaxBounds => Definition.MaxBounds;

    public string? Sound => Definition.Sound;

    public IReadOnlyList<ParticleData> Particles => BarrelDefinition.Particles;

    public void DisableClick() => Clicked = true;

    /// <summary>Sinks it now.</summary>
    public void SetClicked()
    {
        DisableClick();
        IsSpent = true;
        StopTimers();
        OnSinkTime();
        _time.AddTrigger(OnLifespanOver, TiltTime + SinkTime);
    }

    public void Dispose() => StopTimers();

    private void StopTimers()
    {
        _time.RemoveTrigger(OnSinkTime);
        _time.RemoveTrigger(OnLifespanOver);
    }

    private void OnSinkTime() => DispatchEvent(new BarrelModelEvent(BarrelModelEvent.Sink));

    private void OnLifespanOver() => DispatchEvent(new BarrelModelEvent(BarrelModelEvent.LifespanOver));
}

/// <summary>Its target is the barrel.</summary>
public sealed class BarrelModelEvent(EventType<BarrelModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<BarrelModelEvent> Sink = new("BarrelModelEvent.SINK");
    public static readonly EventType<BarrelModelEvent> LifespanOver = new("BarrelModelEvent.LIFESPAN_OVER");
}
