namespace Ostrel.Game.Models;

/// <summary>
/// Draws rewards from a table with <see cref="PseudoRandom"/>, which the caller has just seeded. A server repeats these draws,
/// so the order of the steps and every rounding is fixed.
/// </summary>
public static class GeneratedReward
{
    private const int AlwaysGiven = 1000;

    /// <param name="koeficient">Scales the rows that have no fixed amount.</param>
    /// <param name="xpNext">The experience that completes the player's level.</param>
    public static List<GeneratedRewardData> GenerateRewards(
        int rewardCount,
        double koeficient,
        double xpNext,
        IEnumerable<GeneratedRewardDefinition> definitions,
        IEnumerable<IExcludedReward>? excluded = null)
    {
        List<GeneratedRewardDefinition> given = [], pool = [];
        foreach (var row in definitions)
        {
            if (row.Chance >= AlwaysGiven)
                given.Add(row);
            else if (excluded?.Any(entry => entry.DefId == row.DefId && entry.Type?.ToString() == row.Type) != true)
                pool.Add(row);
        }
        while (given.Count < rewardCount && pool.Count > 0)
        {
            var row = GetRandomReward(pool);
            pool.Remove(row);
            given.Add(row);
        }
        return given.ConvertAll(row => new GeneratedRewardData(ObjectType.From(row.Type), row.DefId, GetRewardAmount(row, koeficient, xpNext)));
    }

    public static GeneratedRewardDefinition GetRandomReward(IReadOnlyList<GeneratedRewardDefinition> rows) =>
        DrawByChance(rows, static row => row.Chance);

    public static TRow DrawByChance<TRow>(IReadOnlyList<TRow> rows, Func<TRow, int> chance)
    {
        var rest = Math.Ceiling(PseudoRandom.NextIntRange(0, rows.Sum(chance)));
        foreach (var row in rows)
        {
            if ((rest -= chance(row)) < 1)
                return row;
        }
        return rows.MaxBy(chance)!;
    }

    /// <summary>Between two shares, in thousandths, of what completes a level; 1 at least.</summary>
    public static double DrawXp(double minXpPct, double maxXpPct, double xpNext) =>
        Math.Max(1, PseudoRandom.NextIntRange(Math.Ceiling(minXpPct / 1000 * xpNext), Math.Ceiling(maxXpPct / 1000 * xpNext)));

    public static double GetRewardAmount(GeneratedRewardDefinition row, double koeficient, double xpNext)
    {
        if (row.Amount > 0)
            return row.Amount;
        var amount = ObjectType.From(row.Type) == ObjectType.Xp
            ? DrawXp(row.MinXpPct, row.MaxXpPct, xpNext)
            : row.Amount != 0 ? row.Amount : row.Bonus * koeficient;
        return Utils.FroundTo(amount, row.Round);
    }
}
