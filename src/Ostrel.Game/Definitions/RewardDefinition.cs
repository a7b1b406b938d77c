using Ostrel.Game.Foundation;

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

    /// <summary>Reads an entry of a list. No list has all the keys; those that it lacks count as 0.</summary>
    internal static RewardDefinition Read(JsonView data, DefinitionsDatabase database) => new(database)
    {
        DefId = data.Int("def_id"),
        ObjectDefId = data.Int("id"),
        ObjectType = data.ObjectType("type"),
        Amount = data.Number("amount"),
        AmountFID = data.Int("amount_fid"),
        PortalBonus = data.Int("portal_bonus"),
        Bonus = data.Int("bonus"),
        XpPct = data.Int("xp_pct"),
        Round = data.Int("round"),
        MinLevel = data.Int("min_level"),
        MaxLevel = data.Int("max_level"),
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
