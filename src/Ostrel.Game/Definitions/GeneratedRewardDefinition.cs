namespace Ostrel.Game.Definitions;

/// <summary>A row of a table from which rewards are drawn.</summary>
public sealed class GeneratedRewardDefinition
{
    /// <summary>The id of the row.</summary>
    public int Id { get; init; }

    /// <summary>What is given.</summary>
    public int DefId { get; init; }

    /// <summary>Wire name of the kind that is given.</summary>
    public string? Type { get; init; }

    /// <summary>The fixed amount; 0 to compute it.</summary>
    public int Amount { get; init; }

    public double Bonus { get; init; }

    /// <summary>Weight in the draw; above 999 the row is always given.</summary>
    public int Chance { get; init; }

    public int Round { get; init; }

    /// <summary>Experience in thousandths of what the next level needs.</summary>
    public double MinXpPct { get; init; }

    public double MaxXpPct { get; init; }
}
