using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A captain who is collected in shards. Each exists once, hired or not.</summary>
public sealed class CaptainNewModel(CaptainNewDefinition def)
{
    private int _createdAt;

    public CaptainNewDefinition Def { get; } = def;

    /// <summary>Sets the bonus; 0 until hired.</summary>
    public int Level { get; set; }

    /// <summary>The rank; 0 until hired.</summary>
    public int Tier { get; private set; }

    /// <summary>Collected and not yet spent on a rank.</summary>
    public int Shards { get; set; }

    /// <summary>0 while ashore.</summary>
    public int ShipId { get; set; }

    public int DefId => Def.DefId;

    public string? Texture => Def.Texture;

    public string? NameLoc => Def.NameLoc;

    public string? DescLoc => Def.DescLoc;

    public int Rarity => Def.Rarity;

    public CaptainNewRarityDefinition? RarityDef =>
        GameContext.Definitions.GetDefinition<CaptainNewRarityDefinition>(ObjectType.CaptainNewRarity, Rarity);

    public int UnlockLevel => Def.UnlockLevel;

    public string? BonusType => Def.BonusType;

    public int BonusAmount => Def.GetCaptainLevel(Level)?.BonusAmount ?? 0;

    public int CrewFlat => BonusType == CaptainNewDefinition.CrewBonus ? BonusAmount : 0;

    public bool IsHireable => Tier == 0 && Shards >= Def.GetCaptainTier(1)?.ShardAmount;

    public bool IsHired => Tier > 0;

    public bool HasNextTier => Tier < RarityDef?.GetMaxTier();

    /// <summary>The shards that the next rank costs; at the top those that the last one did.</summary>
    public int ShardGoal => Def.GetCaptainTier(HasNextTier ? Tier + 1 : Tier)?.ShardAmount ?? 0;

    /// <summary>The last level of the present rank.</summary>
    public int TierMaxLevel => RarityTier?.GetMaxLevel() ?? 0;

    public bool HasNextLevel => Level < TierMaxLevel;

    /// <summary>The experience that the next level costs; at the end of a rank what the last one did.</summary>
    public double XpCost => RarityTier?.GetCaptainXpForLevel(HasNextLevel ? Level + 1 : Level) ?? 0;

    private CaptainNewRarityTierDefinition? RarityTier => RarityDef?.GetTierDef(Math.Max(1, Tier));

    /// <summary>The first rank hires the captain.</summary>
    public void TierUp()
    {
        if (Tier++ == 0)
            _createdAt = GameContext.SynchronizedTime.Timestamp;
        Shards -= Def.GetCaptainTier(Tier)?.ShardAmount ?? 0;
    }

    /// <summary>The room that the captain adds to the hold, for a material at a kind of place.</summary>
    public int GetCapacityFlat(int materialId, ObjectType? place) => BonusType switch
    {
        CaptainNewDefinition.FlatCargoBonus => BonusAmount,
        CaptainNewDefinition.FlatCargoBonusOnMaterial when IsSource(place) && Knows(materialId) => BonusAmount,
        CaptainNewDefinition.FlatCargoBonusForContractors when IsContractor(place) => BonusAmount,
        _ => 0,
    };

    /// <summary>The share that the captain adds to the yield, for a material at a kind of place.</summary>
    public double GetMaterialsProfitPct(int materialId, ObjectType? place) => BonusType switch
    {
        CaptainNewDefinition.PercBonusOnMaterial when IsSource(place) && Knows(materialId) => BonusAmount / 100.0,
        CaptainNewDefinition.SupplierBonus when place == ObjectType.Supplier && Knows(materialId) => BonusAmount / 100.0,
        _ => 0,
    };

    public void UpdateFromServer(JsonView data)
    {
        Level = data.Int("level");
        Tier = data.Int("tier");
        ShipId = data.Int("ship_id");
        Shards = data.Int("shards");
        _createdAt = data.Int("created_at");
    }

    internal void Write(Utf8JsonWriter json)
    {
        json.WriteStartObject();
        json.WriteNumber("def_id", DefId);
        json.WriteNumber("level", Level);
        json.WriteNumber("tier", Tier);
        json.WriteNumber("ship_id", ShipId);
        json.WriteNumber("shards", Shards);
        json.WriteNumber("created_at", _createdAt);
        json.WriteEndObject();
    }

    private static bool IsSource(ObjectType? place) => place == ObjectType.Upgradeable || place == ObjectType.Refresheable;

    private static bool IsContractor(ObjectType? place) =>
        place == ObjectType.Contractor || place == ObjectType.EndlessContractor || place == ObjectType.GlobalContractor;

    private bool Knows(int materialId) => Def.BonusObjectId == 0 || Def.BonusObjectId == materialId;
}
