namespace Ostrel.Game.Models;

public sealed class UpgradeSmallWorkshopDTO : UpgradeBuildingDTO
{
    /// <summary>Boats now.</summary>
    public int CurrentMaxCount { get; init; }

    /// <summary>The boats that the next level adds, not their new number.</summary>
    public int NewMaxCount { get; init; }

    /// <summary>The catch of one trip.</summary>
    public int CurrentProfit { get; init; }

    public int NewProfit { get; init; }

    /// <summary>Seconds of one trip.</summary>
    public int CurrentTime { get; init; }

    public int NewTime { get; init; }
}
