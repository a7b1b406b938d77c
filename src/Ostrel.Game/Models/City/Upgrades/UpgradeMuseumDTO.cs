namespace Ostrel.Game.Models;

public sealed class UpgradeMuseumDTO : UpgradeBuildingDTO
{
    public int CurrentSlots { get; init; }

    public int NewSlots { get; init; }

    /// <summary>The takings of one ship in a whole cycle.</summary>
    public int CurrentProfit { get; init; }

    public int NewProfit { get; init; }

    /// <summary>Seconds of a whole cycle.</summary>
    public int CurrentTime { get; init; }

    public int NewTime { get; init; }
}
