namespace Ostrel.Game.Windows;

/// <summary>What every way to start or collect a production has in common.</summary>
public static class ProductionRules
{
    public static bool IsShort(BuildingProductionInput input) => GameContext.MaterialModel.GetAmount(input.DefId) < input.Amount;

    /// <summary>All that the player lacks for it.</summary>
    public static IReadOnlyList<PriceData> FindShort(BuildingProductionDefinition product) =>
        [.. product.Inputs.Where(IsShort).Select(static input => new PriceData(input.DefId, input.Amount))];

    /// <summary>False: the factory is busy, or an input is short.</summary>
    public static bool Start(BuildingModel factory, BuildingProductionDefinition product)
    {
        var production = new StartBuildingProductionCommand(factory, product);
        if (!production.IsAllowed)
            return false;
        production.Execute();
        if (StartSound(product.MaterialDefId) is { } sound)
            GameContext.SoundService.PlayFx(sound);
        return true;
    }

    public static string? StartSound(int materialId) => materialId switch
    {
        Material.Wood => FxKey.ProductionStartedWood,
        Material.Stone => FxKey.ProductionStartedStone,
        Material.Iron => FxKey.ProductionStartedSteel,
        Material.MechanicalParts => FxKey.ProductionStartedMechanical,
        _ => null,
    };

    public static string TakeSound(int materialId) => materialId switch
    {
        Material.Coin => FxKey.CoinsTake,
        Material.Wood => FxKey.WoodTake,
        Material.Stone => FxKey.StoneTake,
        Material.Iron => FxKey.IronTake,
        _ => FxKey.CommodityTake,
    };

    /// <summary>Why a batch cannot be taken from its queue; null when there is room for it.</summary>
    public static string? NoRoomHint(ProductionQueueItem batch) =>
        !StorageRoom.IsFullFor(batch.MaterialId) ? null
        : StorageRoom.Capacity == 0 ? TextHint.MissingStorageProduction
        : TextHint.StorageFullProduction;

    /// <summary>The gems that end the building's running production or upgrade; 0 when there is nothing left to hurry.</summary>
    public static int SpeedupCost(BuildingModel building)
    {
        var (start, duration) = RunningWork(building);
        return duration == 0 ? 0 : BussinessEquation.GetBuildingSpeedupCost(start + duration - GameContext.SynchronizedTime.Timestamp);
    }

    public static (int Start, int Duration) RunningWork(BuildingModel building) => building.State switch
    {
        BuildingModel.Producing => (building.ProductionStart, building.ProductionTime),
        BuildingModel.Upgrading => (building.UpgradeStart, building.UpgradeTime),
        _ => default,
    };

    public static void Speedup(BuildingModel building, int gems)
    {
        GameContext.SoundService.PlayFx(building.IsUpgrading ? FxKey.BuildingUpgradeFinished : FxKey.BuildingProductionFinished);
        CityCommand speedup = building.IsUpgrading
            ? new BuildingUpgradeSpeedUpCommand(building, gems)
            : new BuildingProductionSpeedUpCommand(building, gems);
        speedup.Execute();
    }
}
