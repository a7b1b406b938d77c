namespace Ostrel.Game.Models;

public sealed class UpgradeLighthouseDTO : UpgradeBuildingDTO
{
    /// <summary>Contracts with friends at one time.</summary>
    public int LblNumberOfContractsNumber { get; init; }

    /// <summary>What the next level adds.</summary>
    public int LblNumberOfContractsUpgradeNumber { get; init; }
}
