/*
 * Works out crew, cargo, museum experience and prices for ships that share a
 * ShipStatsCalculationDefinition. The method for each of these finds the definition, builds a Key
 * from the ids, the limited player level and a variant, and returns the stored result or
 * calculates and stores it. The calculations take their level from the key, so players beyond the
 * definition's limits share one entry. An unknown definition gives 0 or an empty price, and
 * nothing is stored for it.
 */
using System.Collections.Concurrent;

namespace Ostrel.Game.Definitions;

/// <summary>
/// Figures of the ships that share formulas, each worked out once. The results belong to one set of data.
/// </summary>
public sealed class ShipStatsCalcUtil(DefinitionsDatabase definitions)
{
    private static readonly PriceDefinition NoPrice = new();

    /// <summary>
    /// Two threads that miss the same key may both calculate it; the later one simply overwrites
    /// the entry.
    /// </summary>
    private readonly ConcurrentDictionary<Key, int> _sailors = new();
    private readonly ConcurrentDictionary<Key, int> _capacity = new();
    private readonly ConcurrentDictionary<Key, int> _museumXp = new();
    private readonly ConcurrentDictionary<Key, PriceDefinition> _prices = new();

    public int GetTotalLevels(int id) => Find(id)?.GetTotalLevels() ?? 0;

    public int GetSailors(int id, int levelId, int playerLevel, int slotUsage, IPlayerFigures player)
    {
        if (Find(id) is not { } stats)
            return 0;
        var key = new Key(id, levelId, StatsLevel(stats, playerLevel), slotUsage);
        if (!_sailors.TryGetValue(key, out var sailors))
            _sailors[key] = sailors = CalculateSailors(stats, player, key);
        return sailors;
    }

    public int GetCapacity(int id, int levelId, int playerLevel, int slotUsage, IPlayerFigures player)
    {
        if (Find(id) is not { } stats)
            return 0;
        var key = new Key(id, levelId, StatsLevel(stats, playerLevel), slotUsage);
        if (!_capacity.TryGetValue(key, out var capacity))
            _capacity[key] = capacity = CalculateCapacity(stats, player, key);
        return capacity;
    }

    public int GetMuseumXp(int id, int playerLevel, IPlayerFigures player)
    {
        if (Find(id) is not { } stats)
            return 0;
        // Neither the ship's level nor its places matter here, so fixed values fill those parts of
        // the key and one entry serves them all.
        var key = new Key(id, 1, StatsLevel(stats, playerLevel), 0);
        if (!_museumXp.TryGetValue(key, out var xp))
        {
            var value = Value(stats.MuseumXpFID, stats.MuseumXpCoef, key.StatsLevel, player);
            _museumXp[key] = xp = Utils.RoundTo(value, stats.MuseumXpRound);
        }
        return xp;
    }

    public PriceDefinition GetPrice(int id, int levelId, int playerLevel, IPlayerFigures player)
    {
        if (Find(id) is not { } stats)
            return NoPrice;
        // A running event may set the price, so the price changes with it.
        var eventId = player.ActiveEvents is [var first, ..] ? first : 0;
        // Only the first running event counts, and 0 stands for none. Each event has its own
        // entry, so a price stored earlier is not carried over into the next event.
        var key = new Key(id, levelId, StatsLevel(stats, playerLevel), eventId);
        if (!_prices.TryGetValue(key, out var price))
            _prices[key] = price = CalculatePrice(stats, player, key);
        return price;
    }

    private static int StatsLevel(ShipStatsCalculationDefinition stats, int playerLevel)
    {
        // With limits 10 and 50, player level 5 counts as 10 and 60 as 50; with MaxLevel 0, 60
        // stays 60. The upper limit is applied last and wins if the two cross.
        var level = Math.Max(stats.MinLevel, playerLevel);
        return stats.MaxLevel > 0 ? Math.Min(stats.MaxLevel, level) : level;
    }

    private ShipStatsCalculationDefinition? Find(int id) =>
        definitions.GetDefinition<ShipStatsCalculationDefinition>(ObjectType.ShipStatsCalculation, id);

    /// <summary>The formula at a level; the factor counts when it is above 0.</summary>
    private double Value(int formulaId, double factor, int statsLevel, IPlayerFigures player)
    {
        // A missing formula counts as 0.
        var value = definitions.GetFormula(formulaId)?.GetFunctionValue(1, statsLevel, player) ?? 0;
        return factor > 0 ? value * factor : value;
    }

    private int CalculateSailors(ShipStatsCalculationDefinition stats, IPlayerFigures player, Key key)
    {
        if (stats.GetLevel(key.LevelId) is not { } level)
            return 0;
        var sailors = Value(level.SailorsFID, level.SailorsCoef, key.StatsLevel, player);
        if (level.SailorsRound > 0)
            sailors = Utils.RoundTo(sailors, level.SailorsRound);
        // The offset comes after the rounding, so the result need not be a multiple of
        // SailorsRound. Without a rounding step, 12.3 and an offset of 2 give 14.3, rounded up to
        // 15.
        return (int)Math.Ceiling(sailors + level.SailorsOffset);
    }

    private int CalculateCapacity(ShipStatsCalculationDefinition stats, IPlayerFigures player, Key key)
    {
        if (stats.GetLevel(key.LevelId) is not { } level)
            return 0;
        // Variant is the ship's places here: 120 for one place becomes 240 for two, multiplied
        // first so that only the total is rounded.
        var capacity = Value(level.CapacityFID, level.CapacityCoef, key.StatsLevel, player) * key.Variant;
        return Utils.RoundTo(capacity, level.CapacityRound);
    }

    private PriceDefinition CalculatePrice(ShipStatsCalculationDefinition stats, IPlayerFigures player, Key key)
    {
        if (stats.GetLevel(key.LevelId) is not { } level)
            return NoPrice;
        return new PriceDefinition
        {
            GemPrice = level.GemPrice,
            Xp = level.XpFID < 1 ? 0 : Utils.RoundTo(Value(level.XpFID, level.XpCoef, key.StatsLevel, player), level.XpRound),
            MaterialPrice = [.. level.Costs.Select(cost => CalculateCost(cost, player, key))],
        };
    }

    private PriceData CalculateCost(ShipStatsCalculationLevelCostDefinition cost, IPlayerFigures player, Key key)
    {
        switch (cost.CalculationType)
        {
            // Without a usable formula Amount is the price itself and Round is not applied. The
            // next case takes Amount as a factor instead, so the order of these two cases matters.
            case ShipStatsCalculationLevelCostDefinition.AsDefinedHere
                when cost.AmountFID < 1 || definitions.GetFormula(cost.AmountFID) is null:
                return new PriceData(cost.MaterialId, cost.Amount);
            case ShipStatsCalculationLevelCostDefinition.AsDefinedHere:
                var value = Value(cost.AmountFID, cost.Amount, key.StatsLevel, player);
                return new PriceData(cost.MaterialId, Utils.FroundTo(value, cost.Round));
            // Without a running event this case does not match, and the default gives material 0
            // with amount 0.
            case ShipStatsCalculationLevelCostDefinition.EventShipCost when key.Variant != 0:
                return CalculateEventCost(player, key);
            default:
                return new PriceData(0, 0);
        }
    }

    /// <summary>The last row for the level decides.</summary>
    private PriceData CalculateEventCost(IPlayerFigures player, Key key)
    {
        var running = definitions.GetDefinition<EventDefinition>(ObjectType.Event, key.Variant);
        var row = running?.ShipCost?.LastOrDefault(cost => cost.IsForLevel(key.StatsLevel));
        if (row is null)
            return new PriceData(0, 0);
        // The factor is multiplied outside Value, which would ignore a factor of 0: here an
        // AmountCoef of 0 makes the amount 0.
        var amount = Value(row.AmountFID, 0, key.StatsLevel, player) * row.AmountCoef;
        return new PriceData(row.MaterialId, Utils.FroundTo(amount, row.Round));
    }

    /// <summary>A class, because the runtime would have to compile a dictionary for a struct while the player waits for the shipyard.</summary>
    /// <param name="Variant">What else decides: the places a ship takes, or the running event.</param>
    private sealed record Key(int Id, int LevelId, int StatsLevel, int Variant);
}
