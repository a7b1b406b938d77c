/*
 * Holds the limits, color and shard figures of one rarity together with the experience table of
 * its captains. InitBy builds a tree: the rarity has tiers, and each tier has a required level and
 * its own levels with their experience. A caller gets the tier from GetTierDef and then asks that
 * tier about a level. A missing tier gives null and a missing level gives 0.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Found by its id, which is the number of the rarity.</summary>
public sealed class CaptainNewRarityDefinition : Definition
{
    public const int Common = 1;
    public const int Uncommon = 2;
    public const int Rare = 3;
    public const int Epic = 4;
    public const int Legendary = 5;

    public int Rarity { get; private set; }

    /// <summary>
    /// Taken from the data as it stands and not checked against the levels inside Tiers, so the two
    /// have to be kept in step there.
    /// </summary>
    public int MaxLevel { get; private set; }

    public int Color { get; private set; }

    public string? UiState { get; private set; }

    public int GachaShardAmountMin { get; private set; }

    public int GachaShardAmountMax { get; private set; }

    /// <summary>Experience for each shard that a captain no longer needs.</summary>
    public int GachaXp { get; private set; }

    public IReadOnlyList<CaptainNewRarityTierDefinition> Tiers { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Rarity = data.Int("rarity");
        MaxLevel = data.Int("max_level");
        Color = data.Color("color");
        UiState = data.Text("ui_state");
        GachaShardAmountMin = data.Int("gacha_shard_amount_min");
        GachaShardAmountMax = data.Int("gacha_shard_amount_max");
        GachaXp = data.Int("gacha_xp");
        Tiers = data.List("tiers", "tier", static item => new CaptainNewRarityTierDefinition(item));
    }

    public CaptainNewRarityTierDefinition? GetTierDef(int id) => Tiers.FirstOrDefault(tier => tier.Id == id);

    /// <summary>
    /// The highest id and not the number of tiers: ids 1, 2 and 4 give 4. DefaultIfEmpty puts in a
    /// 0 when there are no tiers, since Max would throw on an empty sequence of int.
    /// </summary>
    public int GetMaxTier() => Tiers.Select(tier => tier.Id).DefaultIfEmpty().Max();
}

public sealed class CaptainNewRarityTierDefinition(JsonView data)
{
    public int Id { get; } = data.Int("id");

    public int RequiredLevel { get; } = data.Int("required_level");

    public IReadOnlyList<CaptainNewRarityLevelDefinition> Levels { get; } =
        data.List("levels", "level", static item => new CaptainNewRarityLevelDefinition(item));

    /// <summary>
    /// Searches the levels of this tier only. A result of 0 can mean a level that is not in the
    /// tier or one whose experience is 0.
    /// </summary>
    public double GetCaptainXpForLevel(int level) => Levels.FirstOrDefault(item => item.Id == level)?.Xp ?? 0;

    public int GetMaxLevel() => Levels.Select(level => level.Id).DefaultIfEmpty().Max();
}

public sealed class CaptainNewRarityLevelDefinition(JsonView data)
{
    public int Id { get; } = data.Int("id");

    public double Xp { get; } = data.Number("xp");
}
