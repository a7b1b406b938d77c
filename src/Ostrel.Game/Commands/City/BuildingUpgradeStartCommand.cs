namespace Ostrel.Game.Commands;

/// <summary>Pays for the next level of a building, or for the renovation of a ruin, and starts the work.</summary>
public sealed class BuildingUpgradeStartCommand(BuildingModel building, UpgradeBuildingDTO buildingDTO, bool forGems) : CityCommand
{
    public override bool IsAllowed => IsOffered && Materials.CanAfford(Price);

    /// <summary>Nothing but the price can stand in the way.</summary>
    public bool IsOffered =>
        IsFreeForWork
        && building.UpgradeAvailable(Now)
        && IsUnlocked(building.Definition.GetLevelDefinition(Now, building.Level + 1)!.Price)
        && (!forGems || buildingDTO.GemPrice > 0);

    /// <summary>The coins that wait in a museum do not stand in the way.</summary>
    private bool IsFreeForWork =>
        (building.IsRuin || !building.IsNew) && (building.Type == BuildingType.Museum ? !building.HasUpgrade : building.State == BuildingModel.Idle);

    private IReadOnlyList<PriceData> Price => forGems ? [new PriceData(Material.Gem, buildingDTO.GemPrice)] : buildingDTO.MaterialPrice;

    protected override void Act()
    {
        Materials.SubstractMaterials(Price);
        City.StartBuildingUpgrade(building, Now, forGems);
        GameContext.NotificationModel.Recalculate();
        Tasks.AddTask(building.IsRuin ? GetRenovationTask() : GetUpgradeTask());
    }

    /// <summary>A ruin waits for the town hall alone, and gems do not wait for other buildings.</summary>
    private bool IsUnlocked(PriceDefinition next)
    {
        if (building.IsRuin)
            return City.GetRenovableCount(building.DefId) > 0;
        if (forGems)
            return Player.Level >= next.PlayerLevelGem;
        return Player.Level >= next.PlayerLevel
            && (next.RequirementTypeId != ObjectType.Building
                || GameContext.Definitions.GetDefinition(ObjectType.Building, next.RequirementDefId) is null
                || City.GetBuildingDefIdMaxLevel(next.RequirementDefId) >= next.RequirementLevel);
    }

    private StartBuildingUpgradeTask GetUpgradeTask() => new()
    {
        ObjectId = building.ObjectId,
        Level = building.Level,
        DebugType = building.Type ?? "",
        DebugDefId = building.DefId,
        DebugTileX = building.TileX,
        DebugTileY = building.TileY,
        PaymentType = PaymentType.Of(forGems),
    };

    private StartBuildingRenovationTask GetRenovationTask() =>
        new() { DefId = building.DefId, X = building.TileX, Y = building.TileY, PaymentType = PaymentType.Of(forGems) };
}
