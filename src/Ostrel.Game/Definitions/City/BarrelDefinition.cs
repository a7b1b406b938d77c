namespace Ostrel.Game.Definitions;

/// <summary>A barrel that floats in the harbour and gives a material when it is tapped.</summary>
public class BarrelDefinition : Definition
{
    public string? NameLoc { get; private set; }

    public int PlayerLevel { get; private set; }

    public string? ModelName { get; private set; }

    public GVector3D MaxBounds { get; private set; }

    public string? Sound { get; private set; }

    /// <summary>Seconds on the water.</summary>
    public int Lifespan { get; private set; }

    /// <summary>Shortest and longest pause before the next one, in seconds.</summary>
    public Vector2D? SpawnTime { get; private set; }

    /// <summary>The ripples around every barrel.</summary>
    public static IReadOnlyList<ParticleData> Particles { get; } = [new ParticleData(5)];

    public IReadOnlyList<BarrelMaterialDefinition> Materials { get; private set; } = [];

    public int TotalMaterials => Materials.Count;

    /// <summary>Where barrels of every kind come up: the first record that names spots decides for all.</summary>
    public IReadOnlyList<Vector2D> Positions => Database.BarrelPositions ?? [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        PlayerLevel = data.Int("player_level");
        ModelName = data.Text("model_name");
        MaxBounds = data.ModelBounds();
        Sound = data.Text("sound");
        Lifespan = data.Int("lifespan");
        SpawnTime = data.Text("spawn_time") is { } range ? GetVector2D(range) : null;
        if (data.Text("positions") is { } positions)
            Database.BarrelPositions ??= GetVector2Array(positions);
        SetMaterialDefinition(data);
    }

    public BarrelMaterialDefinition GetMaterialDefinition(int index) => Materials[index];

    protected virtual void SetMaterialDefinition(JsonView data) =>
        Materials = data.List("materials", "material", static item => new BarrelMaterialDefinition(item));
}

/// <summary>A material that a barrel may hold. Its amount lies between two powers of the player's level.</summary>
public sealed class BarrelMaterialDefinition(JsonView data)
{
    public int DefId { get; } = data.Int("id");

    public ObjectType? Type { get; } = data.ObjectType("type");

    /// <summary>Factor of the drawn amount.</summary>
    public double Koef { get; } = data.Number("koef");

    public double ExponentMin { get; } = data.Number("exponent_min");

    public double ExponentMax { get; } = data.Number("exponent_max");

    public int OffsetMin { get; } = data.Int("offset_min");

    public int OffsetMax { get; } = data.Int("offset_max");
}
