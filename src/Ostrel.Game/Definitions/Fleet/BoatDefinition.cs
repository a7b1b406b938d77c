/*
 * Holds a boat's looks, price and levels, read from one data row. InitBy fills the object after
 * the base class and hands the same row on to BoatPriceDefinition, so prices and requirement lie
 * beside the boat's own fields. The requirement properties only pass on what Price holds; Price is
 * null until InitBy has run, so reading them earlier throws.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A fishing boat of the harbour.</summary>
public sealed class BoatDefinition : Definition, IShopDefinition
{
    public bool Hide { get; private set; }

    public string? Texture { get; private set; }

    public GVector3D MaxBounds { get; private set; }

    public BoatPriceDefinition Price { get; private set; } = null!;

    public IReadOnlyList<BoatLevelDefinition> Levels { get; private set; } = [];

    /// <summary>The trail behind every boat.</summary>
    public static IReadOnlyList<ParticleData> Particles { get; } = [new ParticleData(6)];

    public int ShopOrderId => 0;

    public ObjectType? RequirementTypeId => Price.RequirementTypeId;

    public int RequirementDefId => Price.RequirementDefId;

    public int RequirementLevel => Price.RequirementLevel;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Hide = data.Flag("hide");
        Texture = data.Text("texture");
        MaxBounds = GetValueVector3D(data.RequiredText("bounds_max"));
        Price = new BoatPriceDefinition(data);
        // The order of the list is the level number: GetLevelDefinition counts places from 1 and
        // does not compare LevelId, so the rows must come in order of level.
        Levels = data.RequiredList("levels", "level", static item => new BoatLevelDefinition(item));
    }

    /// <summary>Levels are found by their place in the list.</summary>
    public BoatLevelDefinition? GetLevelDefinition(int levelId = 1) =>
        levelId >= 1 && levelId <= Levels.Count ? Levels[levelId - 1] : null;
}

public sealed class BoatLevelDefinition(JsonView data)
{
    public int LevelId { get; } = data.Int("id");

    /// <summary>Catches of one trip.</summary>
    public int TurnsCount { get; } = data.Int("turn_count");

    /// <summary>Seconds of one catch.</summary>
    public int TurnTime { get; } = data.Int("turn_time");

    public int OutputId { get; } = data.Int("output_id");

    public int OutputAmount { get; } = data.Int("output_amount");

    public string? ModelName { get; } = data.Text("model_name");

    public int Mass { get; } = data.Int("mass");
}

public sealed class BoatPriceDefinition(JsonView data)
{
    /// <summary>The object whose level grants the places for boats.</summary>
    public ObjectType? RequirementTypeId { get; } = data.ObjectType("req_type");

    public int RequirementDefId { get; } = data.Int("req_id");

    public int RequirementLevel { get; } = data.Int("req_level");

    /// <summary>One price for each boat already owned.</summary>
    public IReadOnlyList<IReadOnlyList<PriceData>> Price { get; } =
        data.RequiredList("prices", "price", PriceDefinition.ReadMaterialPrice);

    /// <summary>
    /// The index is the number of boats already owned, so 0 prices the first boat. With three
    /// entries, 2 gives the last one, while 3 or -1 gives null: there is no price for such a boat.
    /// </summary>
    public IReadOnlyList<PriceData>? GetMaterialPrice(int index) => index >= 0 && index < Price.Count ? Price[index] : null;
}
