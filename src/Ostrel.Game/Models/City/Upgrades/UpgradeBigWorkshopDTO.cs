namespace Ostrel.Game.Models;

public sealed class UpgradeBigWorkshopDTO : UpgradeBuildingDTO
{
    /// <summary>Places in the fleet now.</summary>
    public int CurrentMaxCount { get; init; }

    /// <summary>The places that the next level adds, not their new number.</summary>
    public int NewMaxCount { get; init; }
}
