/*
 * Holds the formula ids, factors and rounding steps that ShipStatsCalcUtil turns into figures; the
 * formulas are not worked out here. InitBy reads the definition's own fields and builds one level
 * object for each row, and each level builds its costs in the same way. Levels are found by Id, so
 * their order matters only where two share one.
 */
namespace Ostrel.Game.Definitions;

/// <summary>The formulas of many types of ships at once.</summary>
public sealed class ShipStatsCalculationDefinition : Definition
{
    /// <summary>Formulas reckon with the player's level between these two; 0 leaves the upper end open.</summary>
    public int MinLevel { get; private set; }

    public int MaxLevel { get; private set; }

    /// <summary>
    /// Counts when above 0; otherwise the formula's value is taken unscaled.
    /// </summary>
    public double MuseumXpCoef { get; private set; }

    public int MuseumXpFID { get; private set; }

    public int MuseumXpRound { get; private set; }

    public IReadOnlyList<ShipStatsCalculationLevelDefinition> Levels { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        MinLevel = data.Int("min_level");
        MaxLevel = data.Int("max_level");
        MuseumXpCoef = data.Number("museum_xp_coef");
        MuseumXpFID = data.Int("museum_xp_fid");
        MuseumXpRound = data.Int("museum_xp_round");
        Levels = data.List("levels", "level", static item => new ShipStatsCalculationLevelDefinition(item));
    }

    public ShipStatsCalculationLevelDefinition? GetLevel(int levelId) => Levels.FirstOrDefault(level => level.Id == levelId);

    /// <summary>
    /// The highest id, not the count: ids 1, 2 and 5 give 5. DefaultIfEmpty puts in a 0, so that
    /// Max does not throw on an empty list.
    /// </summary>
    public int GetTotalLevels() => Levels.Select(level => level.Id).DefaultIfEmpty().Max();
}

/// <summary>Formulas of one level of a ship: factors count when above 0, steps of rounding from 1 on.</summary>
public sealed class ShipStatsCalculationLevelDefinition(JsonView data)
{
    public int Id { get; } = data.Int("id");

    public int GemPrice { get; } = data.Int("gem_price");

    public double XpCoef { get; } = data.Number("xp_coef");

    /// <summary>
    /// Below 1 the level gives no experience, and the factor and rounding step are not looked at.
    /// </summary>
    public int XpFID { get; } = data.Int("xp_fid");

    public int XpRound { get; } = data.Int("xp_round");

    public double CapacityCoef { get; } = data.Number("capacity_coef");

    public int CapacityFID { get; } = data.Int("capacity_fid");

    public int CapacityRound { get; } = data.Int("capacity_round");

    public double SailorsCoef { get; } = data.Number("sailors_coef");

    public int SailorsFID { get; } = data.Int("sailors_fid");

    /// <summary>
    /// Added after the rounding, and also when the formula is missing, where it alone makes up the
    /// crew.
    /// </summary>
    public int SailorsOffset { get; } = data.Int("sailors_offset");

    public int SailorsRound { get; } = data.Int("sailors_round");

    public IReadOnlyList<ShipStatsCalculationLevelCostDefinition> Costs { get; } =
        data.List("costs", "cost", static item => new ShipStatsCalculationLevelCostDefinition(item));
}

public sealed class ShipStatsCalculationLevelCostDefinition(JsonView data)
{
    public const string AsDefinedHere = "as_defined_here";

    /// <summary>The running event names material and amount.</summary>
    public const string EventShipCost = "event_ship_cost";

    /// <summary>
    /// A kind that is neither of the two constants costs nothing: material 0, amount 0.
    /// </summary>
    public string? CalculationType { get; } = data.Text("calculation_type");

    public int MaterialId { get; } = data.Int("material_id");

    /// <summary>The fixed amount, or the factor of the formula.</summary>
    public double Amount { get; } = data.Number("amount");

    public int AmountFID { get; } = data.Int("amount_fid");

    public int Round { get; } = data.Int("round");
}
