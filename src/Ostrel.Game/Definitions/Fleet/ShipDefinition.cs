/*
 * Describes a type of ship and answers what a level of it carries, needs and costs. InitBy reads
 * the row, and ReadLevels builds the ship's own levels from up to three lists. The methods for
 * crew, cargo, price and museum experience, and TotalLevels, first look at StatsCalculationId:
 * above 0, Database.ShipStats answers and the ship's own levels are not consulted. Otherwise crew
 * and cargo come from the ship's own formula where there is one, else from the level with the
 * asked id, while prices come from the levels alone.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A type of ship. Its figures come from formulas shared by many types, from formulas of its own, or from its levels.</summary>
public sealed class ShipDefinition : Definition, IShopDefinition, INotification
{
    /// <summary>
    /// ReadLevels only adds to this list, so a second InitBy on the same object would keep the
    /// earlier levels. TrackLevel finds entries by place, GetLevelDefinition by LevelId.
    /// </summary>
    private readonly List<ShipLevelDefinition> _levels = [];
    private double _museumXp;
    private int _capacityFID;
    private double _capacityKoef;
    private int _sailorsFID;
    private double _sailorsKoef;

    public bool Hide { get; private set; }

    public int ShopOrderId { get; private set; }

    /// <summary>How many a player may own, those in the museum included.</summary>
    public int MaxCount { get; private set; }

    public string? NameLoc { get; private set; }

    public string? DescLoc { get; private set; }

    /// <summary>The shared formulas; 0 for none.</summary>
    public int StatsCalculationId { get; private set; }

    public string? Propulsion { get; private set; }

    public double Mass { get; private set; }

    public int VersionId { get; private set; }

    /// <summary>The level of a new ship, whose price is the purchase price.</summary>
    public int StartLevel { get; private set; }

    public int EventId { get; private set; }

    public string? Texture { get; private set; }

    /// <summary>The small model of the sea map.</summary>
    public string? ModelNameMap { get; private set; }

    public GVector3D MaxBounds { get; private set; }

    public int PlayerLevel { get; private set; }

    /// <summary>Places it takes in the fleet; its cargo grows with them.</summary>
    public int SlotUsage { get; private set; }

    public int ContentVersionId { get; private set; }

    public IReadOnlyList<ModelAnimationDefinition>? Animations { get; private set; }

    public IReadOnlyList<ParticleData>? Particles { get; private set; }

    /// <summary>Whether crew and cargo are upgraded apart from each other.</summary>
    public bool TokenUpgrade { get; private set; }

    public string TextureShop => Texture + "_SHOP";

    public NotificationType NotifType => NotificationType.Alert;

    public int NotifId => DefId;

    public int NotifEventId => EventId;

    /// <summary>
    /// The highest level id, not the number of levels: ids 1, 2 and 5 give 5. Max throws on an
    /// empty list, hence the check that gives 0.
    /// </summary>
    public int TotalLevels => StatsCalculationId > 0
        ? Database.ShipStats.GetTotalLevels(StatsCalculationId)
        : _levels.Count == 0 ? 0 : _levels.Max(level => level.LevelId);

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Hide = data.Flag("hide");
        ShopOrderId = data.Int("shop_order_id");
        MaxCount = data.Int("max_count");
        NameLoc = data.Text("name_loc");
        DescLoc = data.Text("desc_loc");
        StatsCalculationId = data.Int("stats_calculation_id");
        Propulsion = data.Text("propulsion");
        Mass = data.Number("mass");
        VersionId = data.Int("version_id");
        StartLevel = data.Int("start_level");
        EventId = data.Int("event_id");
        Texture = data.Text("texture");
        // Texture must be read before this, as the name is built from it. Only an empty text gets
        // the derived name; a null one stays null.
        ModelNameMap = data.Text("texture_mini") is "" ? Texture + "_MINI" : data.Text("texture_mini");
        MaxBounds = GetValueVector3D(data.RequiredText("bounds_max"));
        PlayerLevel = data.Int("player_level");
        SlotUsage = data.Int("slot_usage");
        ContentVersionId = data.Int("content_version_id");
        Animations = ReadAnimations(data);
        Particles = data.ListOrNull("particles_new", "particle", ParticleData.Read);
        _museumXp = data.Number("museum_xp");
        _capacityFID = data.Int("capacity_fid");
        _capacityKoef = data.Number("capacity_koef");
        _sailorsFID = data.Int("sailors_fid");
        _sailorsKoef = data.Number("sailors_koef");
        ReadLevels(data);
    }

    /// <summary>
    /// Compares ids, so gaps in the list do no harm. Of two levels with one id the first is
    /// returned, and null when none has it.
    /// </summary>
    public ShipLevelDefinition? GetLevelDefinition(int levelId = 1)
    {
        foreach (var level in _levels)
        {
            if (level.LevelId == levelId)
                return level;
        }
        return null;
    }

    /// <param name="playerLevel">The level with which the ship's formulas are worked out.</param>
    public int GetSailors(int levelId, int playerLevel, IPlayerFigures player) => StatsCalculationId > 0
        ? Database.ShipStats.GetSailors(StatsCalculationId, levelId, playerLevel, SlotUsage, player)
        : ByFormula(_sailorsFID, _sailorsKoef, playerLevel, player) ?? GetLevelDefinition(levelId)?.Sailors ?? 0;

    /// <inheritdoc cref="GetSailors"/>
    public int GetCapacity(int levelId, int playerLevel, IPlayerFigures player) => StatsCalculationId > 0
        ? Database.ShipStats.GetCapacity(StatsCalculationId, levelId, playerLevel, SlotUsage, player)
        : ByFormula(_capacityFID, _capacityKoef, playerLevel, player) ?? GetLevelDefinition(levelId)?.Capacity ?? 0;

    /// <summary>What it costs to reach a level.</summary>
    /// <param name="type">One of the kinds of price of <see cref="ShipLevelDefinition"/>.</param>
    public PriceDefinition? GetPrice(int levelId, string type, int playerLevel, IPlayerFigures player)
    {
        // The shared figures know one price for each level, so type is ignored here, and an
        // unknown level gives an empty price rather than null.
        if (StatsCalculationId > 0)
            return Database.ShipStats.GetPrice(StatsCalculationId, levelId, playerLevel, player);
        var level = GetLevelDefinition(levelId);
        // Null comes back for an unknown type, a missing level, or a level that the asked track
        // does not list.
        return type switch
        {
            ShipLevelDefinition.Both => level?.PriceBoth,
            ShipLevelDefinition.CapacityKind => level?.PriceCapacity,
            ShipLevelDefinition.SailorsKind => level?.PriceSailors,
            _ => null,
        };
    }

    public double GetMuseumXp(int playerLevel, IPlayerFigures player) => StatsCalculationId < 1
        ? _museumXp
        : Database.ShipStats.GetMuseumXp(StatsCalculationId, playerLevel, player);

    /// <summary>
    /// Parse returns null for a kind it does not know, and OfType drops those entries, so one
    /// unknown animation does not cost the ship the others. A null list stays null.
    /// </summary>
    private static List<ModelAnimationDefinition>? ReadAnimations(JsonView data) =>
        data.ListOrNull("animations", "animation",
            static item => ModelAnimationDefinition.Parse(item.Text("data") ?? ""))
            ?.OfType<ModelAnimationDefinition>().ToList();

    /// <summary>
    /// Null means that there is no formula and lets the callers fall back on the level; a formula
    /// that yields 0 is an answer and ends the search. The ship's level has no part in it, so a
    /// ship with such a formula has the same figure at each level.
    /// </summary>
    private int? ByFormula(int formulaId, double koef, int playerLevel, IPlayerFigures player)
    {
        if (formulaId == 0 || Database.GetFormula(formulaId) is not { } formula)
            return null;
        // The fraction is cut off before the factor is applied, and the product is rounded up:
        // 10.9 becomes 10, and a factor of 1.25 then gives 13. A factor of 0 or less leaves the
        // 10.
        var value = (int)formula.GetFunctionValue(1, playerLevel, player);
        return koef > 0 ? (int)Math.Ceiling(koef * value) : value;
    }

    /// <summary>
    /// The joint list must be read first, because the tracks look up their levels by place in it
    /// and overwrite Sailors or Capacity there, while PriceBoth stays.
    /// </summary>
    private void ReadLevels(JsonView data)
    {
        _levels.AddRange(data.List("levels", "level", static item => new ShipLevelDefinition
        {
            LevelId = item.Int("id"),
            Sailors = item.Int("sailors"),
            Capacity = item.Int("capacity"),
            PriceBoth = ReadPrice(item),
        }));
        foreach (var item in data.List("capacity_levels", "level", static item => item))
        {
            var level = TrackLevel(item.Int("id"));
            level.Capacity = item.Int("capacity");
            level.PriceCapacity = ReadPrice(item);
        }
        foreach (var item in data.List("sailors_levels", "level", static item => item))
        {
            var level = TrackLevel(item.Int("id"));
            level.Sailors = item.Int("sailors");
            level.PriceSailors = ReadPrice(item);
        }
        TokenUpgrade = data.Has("capacity_levels") || data.Has("sailors_levels");
    }

    /// <summary>Both tracks share the levels: a track that goes on further than the other one adds them.</summary>
    private ShipLevelDefinition TrackLevel(int id)
    {
        // With two levels in the list, id 3 adds one and takes place 3. Id 5 would also add just
        // one and take place 3, so a track has to count up from 1 without gaps for place and id to
        // agree. An id below 1 adds a level of its own at the end.
        if (_levels.Count < id || id < 1)
            _levels.Add(new ShipLevelDefinition());
        var level = id < 1 ? _levels[^1] : _levels[Math.Min(id, _levels.Count) - 1];
        level.LevelId = id;
        return level;
    }

    private static PriceDefinition ReadPrice(JsonView data) => new()
    {
        Xp = data.Int("xp"),
        GemPrice = data.Int("gem_price"),
        MaterialPrice = PriceDefinition.ReadMaterialPrice(data),
    };
}

public sealed class ShipLevelDefinition
{
    public const string Both = "both";
    public const string CapacityKind = "capacity";
    public const string SailorsKind = "sailors";

    public int LevelId { get; internal set; }

    public int Sailors { get; internal set; }

    public int Capacity { get; internal set; }

    public PriceDefinition? PriceBoth { get; internal set; }

    public PriceDefinition? PriceCapacity { get; internal set; }

    public PriceDefinition? PriceSailors { get; internal set; }
}
