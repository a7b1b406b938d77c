namespace Ostrel.Game.Models;

/// <summary>A crate that floats beside a berthed ship until the player takes it.</summary>
public abstract class CargoModel(ShipModel ship) : ContextEventDispatcher, IInteractable
{
    private const double Size = 30;

    public ShipModel Ship { get; } = ship;

    public double IsoX { get; private set; }

    public double IsoY { get; private set; }

    /// <summary>Until it is claimed.</summary>
    public bool Interactable { get; private set; } = true;

    public double Scale => 1;

    public GRectangle Bounds => new(IsoX, IsoY, Size, Size);

    public abstract ObjectType ObjectType { get; }

    public abstract string ModelName { get; }

    public abstract GVector3D MaxBounds { get; }

    protected virtual double DistanceFromShip => 50;

    /// <param name="instant">The crate is gone at once instead of sinking.</param>
    public void Claim(bool instant)
    {
        Interactable = false;
        DispatchEvent(new CargoModelEvent(CargoModelEvent.Sink) { InstantSink = instant });
    }

    public void UpdatePosition() => (IsoX, IsoY) = (Ship.IsoX, Ship.IsoY + DistanceFromShip);
}

public sealed class CargoModelEvent(EventType<CargoModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<CargoModelEvent> Sink = new("CargoModelEvent.SINK");

    public bool InstantSink { get; init; }
}
