/*
 * Holds the state of one chest offer and draws its contents from a saved seed. GetDraw splits the
 * rows open to a level into those that are certain and a pool to draw from; GenerateRewards draws
 * from that pool, and ChanceOf works out the odds over the same split. Write and Read carry seed
 * and counts over to the next session, so that the sequence of chests goes on where it stopped.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A chest that is for sale for a while, and what the player has had of it. A server repeats its draws step by step.</summary>
public sealed class ItemsOfferData(ItemsOfferDefinition offer, double seed, int created, int count = 0)
{
    /// <summary>
    /// A row with at least this Chance is in the chest without a draw; below it, Chance is a weight
    /// against the other rows of the pool.
    /// </summary>
    private const int AlwaysGiven = 1000;

    /// <summary>How often each row was drawn by chance.</summary>
    private readonly Dictionary<int, int> _rewardCounts = [];
    private double _seed = seed;

    public int DefId => offer.DefId;

    public int ShipDefId => offer.ShipDefId;

    public int EventId => offer.EventId;

    public int MaxCount => offer.MaxCount;

    public int FreeCount => offer.FreeCount;

    public int GemPrice => offer.GemPrice;

    public int Duration => offer.Duration;

    public string? NameLoc => offer.NameLoc;

    public string? SpoilerLoc => offer.SpoilerLoc;

    public string? Chest => offer.Chest;

    public string? ChestModel => offer.ChestModel;

    /// <summary>When it began for this player.</summary>
    public int Created { get; } = created;

    /// <summary>
    /// GenerateRewards does not raise it; that is left to whoever handles the purchase.
    /// </summary>
    public int BoughtCount { get; set; } = count;

    /// <summary>The level that it was made for; its rewards do not grow with the player.</summary>
    public int PlayerLevel { get; set; }

    public static ItemsOfferData Read(ItemsOfferDefinition offer, JsonView row)
    {
        var data = new ItemsOfferData(offer, row.SavedNumber("seed"), row.SavedInt("created"), row.SavedInt("count"))
        {
            PlayerLevel = row.SavedInt("player_level"),
        };
        foreach (var drawn in row.Array("reward_counts"))
            data._rewardCounts[drawn.Int("def_id")] = drawn.Int("count");
        return data;
    }

    public void Write(Utf8JsonWriter json)
    {
        json.WriteStartObject();
        json.WriteNumber("def_id", DefId);
        // This is already the seed of the next chest, so a reload does not repeat the last one.
        json.WriteNumber("seed", _seed);
        json.WriteNumber("created", Created);
        json.WriteNumber("count", BoughtCount);
        json.WriteNumber("player_level", PlayerLevel);
        json.WriteStartArray("reward_counts");
        foreach (var (rowId, times) in _rewardCounts)
        {
            json.WriteStartObject();
            json.WriteNumber("def_id", rowId);
            json.WriteNumber("count", times);
            json.WriteEndObject();
        }
        json.WriteEndArray();
        json.WriteEndObject();
    }

    /// <summary>What the next chest may hold.</summary>
    public List<ItemsOfferRewardDefinition> GetPossibleRewards(int playerLevel) =>
    [
        .. offer.Rewards.Where(row => row.MinLevel <= playerLevel && (row.MaxLevel == -1 || row.MaxLevel >= playerLevel)
            && (row.MaxCount == 0 || _rewardCounts.GetValueOrDefault(row.Id) < row.MaxCount)),
    ];

    /// <summary>How likely the next chest holds it, up to 1.</summary>
    public double ChanceOf(ItemsOfferRewardDefinition reward, int playerLevel)
    {
        var (given, pool) = GetDraw(playerLevel);
        return given.Contains(reward) ? 1 : ChanceIn(pool, offer.RewardCount - given.Count);

        // Adds up every possible first pick, each followed by the chance in what it leaves over.
        // With weights 50, 30 and 20, no groups and two draws, the last row gets (50 × 20/50 + 30
        // × 20/70 + 20) / 100, about 0.49. An empty pool gives 0 before the division.
        double ChanceIn(List<ItemsOfferRewardDefinition> rows, int draws) => draws < 1 || !rows.Contains(reward) ? 0
            : rows.Sum(pick => pick.Chance * (pick == reward ? 1 : ChanceIn(Without(pick, rows), draws - 1))) / rows.Sum(static row => row.Chance);
    }

    /// <summary>Draws one chest; the next call draws the next.</summary>
    public List<ItemsOfferRewardData> GenerateRewards(int playerLevel, double xpNext)
    {
        PseudoRandom.Seed = _seed;
        // Taken before any draw, so the next seed does not depend on how many numbers this chest
        // uses up.
        _seed = PseudoRandom.NextInt();
        var (given, pool) = GetDraw(playerLevel);
        // The certain rows use up places too. The chest stays smaller than RewardCount if the pool
        // runs dry first.
        while (given.Count < offer.RewardCount && pool.Count > 0)
        {
            var pick = GeneratedReward.DrawByChance(pool, static row => row.Chance);
            pool = Without(pick, pool);
            _rewardCounts[pick.Id] = _rewardCounts.GetValueOrDefault(pick.Id) + 1;
            given.Add(pick);
        }
        // Amounts are drawn after all the picks and in their order; another order would give other
        // numbers for the same seed.
        return given.ConvertAll(row => new ItemsOfferRewardData(row) { Amount = GetRewardAmount(row, playerLevel, xpNext) });
    }

    /// <summary>What is left to draw from when one thing is in the chest.</summary>
    private static List<ItemsOfferRewardDefinition> Without(ItemsOfferRewardDefinition pick, List<ItemsOfferRewardDefinition> pool) =>
        pool.FindAll(row => row != pick && (pick.Group == 0 || row.Group != pick.Group));

    private static double GetRewardAmount(ItemsOfferRewardDefinition row, int playerLevel, double xpNext)
    {
        // A fixed amount takes no random number here. Without one, level 20 with offsets -2 and 5
        // draws between the limits 18 and 25, and a drawn 20 with Bonus 2 makes 400 before
        // rounding.
        var amount = row.ObjectType == ObjectType.Xp ? GeneratedReward.DrawXp(row.MinXpPct, row.MaxXpPct, xpNext)
            : row.Amount != 0 ? row.Amount
            : Math.Pow(PseudoRandom.NextIntRange(playerLevel + row.OffsetMin, playerLevel + row.OffsetMax), row.Bonus);
        return Utils.FroundTo(amount, row.Round);
    }

    private (List<ItemsOfferRewardDefinition> Given, List<ItemsOfferRewardDefinition> Pool) GetDraw(int playerLevel)
    {
        var rows = GetPossibleRewards(playerLevel);
        // Both lists are new, so a draw can add to the first without changing the definition.
        return (rows.FindAll(static row => row.Chance >= AlwaysGiven), rows.FindAll(static row => row.Chance < AlwaysGiven));
    }
}
