/*
 * Reads both level definitions once, at construction, and keeps the present sailor figures beside
 * their growth: 10 beds now and 15 next give 10 and 5.
 */
namespace Ostrel.Game.Models;

public class UpgradeHouseDTO(BuildingLevelDefinition current, BuildingLevelDefinition next) : UpgradeBuildingDTO
{
    /// <summary>Sailors an hour.</summary>
    public int CurrentRegeneration { get; } = current.SailorsRegen;

    public int RegenerationIncrement { get; } = next.SailorsRegen - current.SailorsRegen;

    /// <summary>Beds for sailors.</summary>
    public int CurrentRegenerationLimit { get; } = current.SailorsCapacity;

    public int RegenerationLimitIncrement { get; } = next.SailorsCapacity - current.SailorsCapacity;
}
