namespace Ostrel.Game.Models;

/// <summary>Upgrades. A renovation is the upgrade of a ruin to level 1.</summary>
public sealed partial class BuildablesModel
{
    public void StartBuildingUpgrade(BuildingModel building, int upgradeStart, bool forGems, bool dispatchEvent = true)
    {
        if (building.Definition.GetLevelDefinition(Now, building.Level + 1) is not { } next)
        {
            Warn("startBuildingUpgrade", $"Level {building.Level + 1} of building defId", building.DefId);
            return;
        }
        if (building is { IsRuin: true, IsNew: true })
            building.ObjectId = NextBuildingId();
        if (dispatchEvent)
            Announce(BuildablesModelEvent.BuildingsUpgradeStart, building);
        building.UpgradeForGems = forGems;
        building.StartUpgrade(forGems ? next.GemUpgradeTime : next.UpgradeTime, upgradeStart, dispatchEvent);
    }

    public void SpeedupBuildingUpgrade(int objectId) => GetBuilding(objectId)?.SetUpgradeFinished();

    public void UpgradeBuilding(BuildingModel building)
    {
        var places = CountFreeSlots(building);
        building.ApplyUpgrade(building.Level + 1, Now);
        if (building.Level == 1)
            Open(building);
        else
            GetProductionQueue(building.ObjectId)?.AddFreeSlots(CountFreeSlots(building) - places);
        Announce(BuildablesModelEvent.BuildingsUpgraded, building);
    }

    /// <summary>Raises the buildings that grow with the town hall; those that must wait catch up with their picture.</summary>
    public void UpgradeTownhallBuildings(int townhallLevel)
    {
        foreach (var building in GetBuildings())
        {
            if (building.IsRuin || building.Definition.GetLevelDefinition(Now, building.Level + 1) is not { TownhallLevel: not 0 } next)
                continue;
            if (townhallLevel >= next.TownhallLevel)
                building.UpgradeTownhallBuilding(building.Level + 1, Now);
            else if (building.LevelDefinition is { } current && current.VisualNumero != building.VisualStep)
                building.UpgradeTownhallBuilding(building.Level, Now);
        }
    }

    public int GetRenovationProcessingCount(int defId) => _buildings.Count(building => building.DefId == defId && building.IsRenovating);

    /// <summary>Of the buildings of a definition that the town hall allows, these stand already or are being renovated.</summary>
    public int GetPlacesTaken(int defId) => GetBuildingDefIdCount(defId) + GetRenovationProcessingCount(defId);

    /// <summary>How many more ruins of a definition the town hall allows to be renovated.</summary>
    public int GetRenovableCount(int defId)
    {
        var allowed = GetBuildingByType(BuildingType.TownHall)?.LevelDefinition?.Price.GetSlotCount(ObjectType.Building, defId) ?? 0;
        return allowed - GetPlacesTaken(defId);
    }

    /// <summary>How many ruins of its kind the town hall must allow before this one; below 0 when it can be rebuilt now.</summary>
    public int GetRuinsBefore(BuildingModel ruin) =>
        _buildings.TakeWhile(other => other != ruin).Count(other => other is { IsRuin: true, State: BuildingModel.Idle } && other.DefId == ruin.DefId)
        - GetRenovableCount(ruin.DefId);

    /// <param name="alsoToConfirm">One whose work is done and only waits for a tap comes first.</param>
    public BuildingModel? GetRenovableBuilding(string type, bool alsoToConfirm = true)
    {
        BuildingModel? candidate = null;
        foreach (var building in _buildings)
        {
            if (building.Type != type)
                continue;
            if (alsoToConfirm && building.State == BuildingModel.UpgradeFinished)
                return building;
            if (building.State == BuildingModel.Idle)
                candidate = building;
        }
        return candidate is not null && GetRenovableCount(candidate.DefId) > 0 ? candidate : null;
    }
}
