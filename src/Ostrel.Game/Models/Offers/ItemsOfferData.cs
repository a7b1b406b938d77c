using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A chest that is for sale for a while, and what the player has had of it. A server repeats its draws step by step.</summary>
public sealed class ItemsOfferData(ItemsOfferDefinition offer, double seed, int created, int count = 0)
{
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

    public List<ItemsOfferRewardDefinition> GetPossibleRewards(int playerLevel) =>
        [.. offer.Rewards.Where(row => row.MinLevel <= playerLevel && (row.MaxLevel == -1 || row.MaxLevel >= playerLevel))];

    /// <summary>Draws one chest; the next call draws the next.</summary>
    public List<ItemsOfferRewardData> GenerateRewards(int playerLevel, double xpNext)
    {
        PseudoRandom.Seed = _seed;
        _seed = PseudoRandom.NextInt();
        var pool = GetPossibleRewards(playerLevel);
        pool.RemoveAll(row => row.MaxCount != 0 && _rewardCounts.GetValueOrDefault(row.Id) >= row.MaxCount);
        var given = pool.FindAll(static row => row.Chance >= AlwaysGiven);
        pool.RemoveAll(given.Contains);
        while (given.Count < offer.RewardCount && pool.Count > 0)
        {
            var pick = GeneratedReward.DrawByChance(pool, static row => row.Chance);
            pool.RemoveAll(row => row == pick || (pick.Group > 0 && row.Group == pick.Group));
            _rewardCounts[pick.Id] = _rewardCounts.GetValueOrDefault(pick.Id) + 1;
            given.Add(pick);
        }
        return given.ConvertAll(row => new ItemsOfferRewardData(row) { Amount = GetRewardAmount(row, playerLevel, xpNext) });
    }

    private static double GetRewardAmount(ItemsOfferRewardDefinition row, int playerLevel, double xpNext)
    {
        var amount = row.ObjectType == ObjectType.Xp ? GeneratedReward.DrawXp(row.MinXpPct, row.MaxXpPct, xpNext)
            : row.Amount != 0 ? row.Amount
            : Math.Pow(PseudoRandom.NextIntRange(playerLevel + row.OffsetMin, playerLevel + row.OffsetMax), row.Bonus);
        return Utils.FroundTo(amount, row.Round);
    }
}
