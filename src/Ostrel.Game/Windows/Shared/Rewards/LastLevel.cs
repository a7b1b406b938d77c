namespace Ostrel.Game.Windows;

/// <summary>Whoever can't rise any more is paid in coins for experience (<see cref="PendingRewards.PaidIn"/>).</summary>
public static class LastLevel
{
    /// <summary>What a layout says then: it has the star and the name of experience beside many an amount.</summary>
    public static string Reword(string layout) => layout
        .Replace("'experience_", "'coin_", StringComparison.Ordinal)
        .Replace("${FACT_XP}", "${MAT_COIN}", StringComparison.Ordinal);
}
