namespace Ostrel.Game.Models;

public sealed class UpgradeStorageDTO : UpgradeBuildingDTO
{
    /// <summary>Room for goods now.</summary>
    public int LblCapacityNumber { get; init; }

    /// <summary>What the next level adds; it may take some away.</summary>
    public int LblCapacityLevelNumber { get; init; }
}
