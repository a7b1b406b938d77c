namespace Ostrel.Game.Definitions;

/// <summary>A reward whose amount is fixed or follows a formula, for players between two levels.</summary>
public sealed class RewardDefinition(DefinitionsDatabase database)
{
    /// <summary>The fixed amount, or the factor of the formula when there is no <see cref="AmountCoef"/>.</summary>
    public double Amount { get; init; }

    /// <summary>The id of the row in its list.</summary>
    public int DefId { get; init; }

    /// <summary>What is given.</summary>
    public int ObjectDefId { get; init; }

    public ObjectType? ObjectType { get; init; }

    public int AmountFID { get; init; }

    public double AmountCoef { get; init; }

    public int PortalBonus { get; init; }

    public int Bonus { get; init; }

    /// <summary>Share of the experience to the next level, in thousandths.</summary>
    public int XpPct { get; init; }

    /// <summary>Step to which a formula's amount is rounded up; 0 for whole numbers.</summary>
    public int Round { get; init; }

    public int MinLevel { get; init; }

    /// <summary>-1 for no limit.</summary>
    public int MaxLevel { get; init; }

    /// <summary>Reads an entry of a list. What the list does not know counts as 0, whatever the entry says.</summary>
    internal static RewardDefinition Read(JsonView data, DefinitionsDatabase database, RewardKeys keys = RewardKeys.None) => new(database)
    {
        DefId = keys.HasFlag(RewardKeys.DefId) ? data.Int("def_id") : 0,
        ObjectDefId = data.Int("id"),
        ObjectType = data.ObjectType("type"),
        Amount = data.Number("amount"),
        AmountFID = keys.HasFlag(RewardKeys.Formula) ? data.Int("amount_fid") : 0,
        PortalBonus = keys.HasFlag(RewardKeys.PortalBonus) ? data.Int("portal_bonus") : 0,
        Bonus = keys.HasFlag(RewardKeys.BonusAndXp) ? data.Int("bonus") : 0,
        XpPct = keys.HasFlag(RewardKeys.BonusAndXp) ? data.Int("xp_pct") : 0,
        Round = keys.HasFlag(RewardKeys.Round) ? data.Int("round") : 0,
        MinLevel = keys.HasFlag(RewardKeys.Levels) ? data.Int("min_level") : 0,
        MaxLevel = keys.HasFlag(RewardKeys.Levels) ? data.Int("max_level") : 0,
    };

    public bool IsForLevel(int playerLevel) =>
        playerLevel >= MinLevel && (MaxLevel == -1 || playerLevel <= MaxLevel);

    public int GetAmount(int playerLevel, IPlayerFigures player)
    {
        if (AmountFID == 0 || database.GetFormula(AmountFID) is not { } formula)
            return (int)Math.Ceiling(Amount);
        var seed = SeededRandom.JoinSeed(ObjectDefId, playerLevel, player.Pid);
        var value = formula.GetFunctionValue(seed, playerLevel, player, this);
        if (AmountCoef > 0)
            value *= AmountCoef;
        else if (Amount > 0)
            value *= Amount;
        return Utils.RoundTo(value, Round);
    }

    /// <summary>What a player of that level finds when the list is a chest.</summary>
    public static List<ChestReward> GetChestRewards(IEnumerable<RewardDefinition> rewards, int playerLevel, IPlayerFigures player)
    {
        var found = new List<ChestReward>();
        foreach (var reward in rewards)
        {
            if (reward.IsForLevel(playerLevel))
            {
                found.Add(new ChestReward
                {
                    ObjectType = reward.ObjectType,
                    DefId = reward.ObjectDefId,
                    Amount = reward.GetAmount(playerLevel, player),
                });
            }
        }
        return found;
    }
}
