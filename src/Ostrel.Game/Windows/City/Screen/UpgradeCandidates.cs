/*
 * Filters the city's buildings down to those whose next level can be paid for and is permitted
 * now, then sorts them and keeps the first few. Lower UpgradePriority comes first and a negative
 * one goes last, so 2, 0 and -1 are ordered 0, 2, -1. Ties fall to the lower level, then to the
 * lower ObjectId, which keeps the order steady between calls.
 */
namespace Ostrel.Game.Windows;

/// <summary>Which buildings the city suggests for an upgrade.</summary>
public static class UpgradeCandidates
{
    /// <summary>
    /// An upper limit: with fewer candidates the list is shorter, and it may be empty.
    /// </summary>
    public const int TotalBuildingUpgradeNotification = 3;

    /// <summary>The few that matter most of those that the player could upgrade this moment.</summary>
    public static List<BuildingModel> Best(BuildablesModel city, int playerLevel, int now) =>
    [
        .. city.Buildings
            .Where(building => CanUpgrade(building, city, playerLevel, now))
            .OrderBy(static building => building.Definition.UpgradePriority is >= 0 and var priority ? priority : int.MaxValue)
            .ThenBy(static building => building.Level)
            .ThenBy(static building => building.ObjectId)
            .Take(TotalBuildingUpgradeNotification),
    ];

    /// <summary>
    /// The price is that of the next level, so a building at level 4 is judged by level 5. Where no
    /// such level or price exists the answer is false. A required building counts by the highest
    /// level the city has of it.
    /// </summary>
    private static bool CanUpgrade(BuildingModel building, BuildablesModel city, int playerLevel, int now) =>
        building is { IsNew: false, State: BuildingModel.Idle }
        && building.UpgradeAvailable(now)
        && building.Definition.GetLevelDefinition(now, building.Level + 1)?.Price is { } price
        && playerLevel >= price.PlayerLevel
        && !DTOUtil.MissingMaterials(price.MaterialPrice)
        && (price.RequirementTypeId != ObjectType.Building || city.GetBuildingDefIdMaxLevel(price.RequirementDefId) >= price.RequirementLevel);
}
