namespace Ostrel.Game.Models;

public sealed class UpgradeTownHallDTO(BuildingLevelDefinition current, BuildingLevelDefinition next) : UpgradeHouseDTO(current, next)
{
    /// <summary>The buildings of which the next level allows more.</summary>
    public IReadOnlyList<BuildingDTO> Items { get; init; } = [];
}
