namespace Ostrel.Game.Models;

/// <summary>The catches that pile up beside a boat's mooring until they are collected.</summary>
public sealed class BoatCargoModel(double isoX, double isoY, BoatModel boat) : ContextEventDispatcher, IInteractable
{
    public const int ClaimedByPlayer = 1;
    public const int ClaimedByLevelup = 2;
    public const int ClaimedByBoat = 3;

    private readonly List<CargoData> _cargo = [];

    public BoatModel Boat { get; } = boat;

    /// <summary>The boat's level when it made the catch. One that rests may rise before it is collected.</summary>
    public BoatLevelDefinition Level { get; } = boat.LevelDefinition;

    public double IsoX { get; } = isoX;

    public double IsoY { get; } = isoY;

    /// <summary>What a whole run brings.</summary>
    public int ToCollect { get; set; }

    public int ClaimedBy { get; set; } = ClaimedByPlayer;

    /// <summary>The sum of the catches.</summary>
    public int Collected { get; private set; }

    /// <summary>One catch for each turn.</summary>
    public IReadOnlyList<CargoData> Cargo => _cargo;

    public int Turns => _cargo.Count;

    public int BoatObjectId => Boat.ObjectId;

    public string ModelName => "fish";

    public GVector3D MaxBounds => new(200, 200, 80);

    public double Scale => 0.2;

    public double RotationX => 0;

    public double RotationY => 0;

    public ObjectType ObjectType => ObjectType.BoatCargo;

    public GRectangle Bounds => new(IsoX - 20, IsoY - 35, 40, 35);

    public void AddCargo(int materialId, int materialAmount, int count)
    {
        _cargo.AddRange(Enumerable.Repeat(new CargoData(materialId, materialAmount), count));
        Collected += materialAmount * count;
        DispatchEvent(new BoatCargoModelEvent(BoatCargoModelEvent.CargoAdded));
    }
}

public readonly record struct CargoData(int MaterialId, int Amount);

public sealed class BoatCargoModelEvent(EventType<BoatCargoModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<BoatCargoModelEvent> CargoAdded = new("BoatCargoModelEvent.CARGO_ADDED");
}
