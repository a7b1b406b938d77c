namespace Ostrel.Game.Models;

public sealed class UpgradeRecipeFactoryDTO : UpgradeBuildingDTO
{
    /// <summary>Of the queue, with those that were bought.</summary>
    public int CurrentPlaces { get; init; }

    /// <summary>What the next level adds.</summary>
    public int NewPlaces { get; init; }
}
