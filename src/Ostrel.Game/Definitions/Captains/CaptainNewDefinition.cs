/*
 * Describes a captain whose levels carry his bonus and whose tiers cost shards. InitBy reads both
 * lists from the data, and each level or tier takes its own values in its constructor. The lookups
 * then search by id and not by position, so the order of the lists and gaps in the ids do not
 * matter to them. Before InitBy has run both lists are empty, so lookups give null and sums give
 * 0.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A captain that is collected in shards.</summary>
public sealed class CaptainNewDefinition : Definition, INotification
{
    /// <summary>
    /// Values to compare BonusType with. InitBy takes the text over unchecked, so a reader must
    /// also expect null or a text that is not listed here.
    /// </summary>
    public const string FlatCargoBonus = "flat_cargo_bonus";
    public const string FlatCargoBonusOnMaterial = "flat_cargo_bonus_on_material";
    public const string FlatCargoBonusForContractors = "flat_cargo_bonus_for_contractors";
    public const string PercBonusOnMaterial = "perc_bonus_on_material";
    public const string SupplierBonus = "supplier_bonus";
    public const string CrewBonus = "crew_bonus";

    public string? NameLoc { get; private set; }

    public string? DescLoc { get; private set; }

    public bool Hide { get; private set; }

    public string? Texture { get; private set; }

    public int Rarity { get; private set; }

    public string? BonusType { get; private set; }

    /// <summary>The material of the bonus; 0 for any.</summary>
    public int BonusObjectId { get; private set; }

    public int UnlockLevel { get; private set; }

    public IReadOnlyList<CaptainNewLevelDefinition> Levels { get; private set; } = [];

    public IReadOnlyList<CaptainNewTierDefinition> Tiers { get; private set; } = [];

    public NotificationType NotifType => NotificationType.Info;

    public int NotifId => DefId;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        DescLoc = data.Text("desc_loc");
        Hide = data.Flag("hide");
        Texture = data.Text("texture");
        Rarity = data.Int("rarity");
        BonusType = data.Text("bonus_type");
        BonusObjectId = data.Int("bonus_object_id");
        UnlockLevel = data.Int("unlock_level");
        Levels = data.List("levels", "level", static item => new CaptainNewLevelDefinition(item));
        Tiers = data.List("tiers", "tier", static item => new CaptainNewTierDefinition(item));
    }

    /// <summary>
    /// Null if no level has this id. If an id occurs twice, the first entry wins.
    /// </summary>
    public CaptainNewLevelDefinition? GetCaptainLevel(int level) => Levels.FirstOrDefault(item => item.Id == level);

    public CaptainNewTierDefinition? GetCaptainTier(int id) => Tiers.FirstOrDefault(tier => tier.Id == id);

    /// <summary>
    /// Counts the entries. That equals the highest tier id only while the ids run from 1 without
    /// gaps or repeats.
    /// </summary>
    public int GetTotalTiers() => Tiers.Count;

    /// <summary>The shards from a tier up to the top one.</summary>
    public int GeShardAmountFromTier(int tierId) => Tiers.Where(tier => tier.Id >= tierId).Sum(tier => tier.ShardAmount);
}

public sealed class CaptainNewLevelDefinition(JsonView data)
{
    public int Id { get; } = data.Int("id");

    public int BonusAmount { get; } = data.Int("bonus_amount");
}

public sealed class CaptainNewTierDefinition(JsonView data)
{
    /// <summary>1 hires the captain.</summary>
    public int Id { get; } = data.Int("id");

    /// <summary>
    /// The cost of this tier alone, not a running total; GeShardAmountFromTier does the adding and
    /// includes the tier it starts from. With 10, 20 and 40 shards for tiers 1 to 3, starting from
    /// tier 2 gives 60, and starting above the top tier gives 0.
    /// </summary>
    public int ShardAmount { get; } = data.Int("shard_amount");
}
