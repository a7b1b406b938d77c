namespace Ostrel.Game.Models;

/// <summary>Whether the storehouses can take more. Goods that are being made or brought home have their room already.</summary>
public static class StorageRoom
{
    public static int Capacity => GameContext.GameValue.StorageCapacityTotal;

    public static double Stored => GameContext.MaterialModel.GetPlayerCommoditiesTotal();

    public static double StoredOrAtSea => Stored + GameContext.VesselsModel.CountCommoditiesOnTheWay();

    public static double Taken => StoredOrAtSea + GameContext.BuildablesModel.CommoditesCountInProduction();

    public static bool IsFull => Taken >= Capacity;

    /// <summary>What must be used up before anything is made or fetched again.</summary>
    public static double Surplus => Math.Floor(Taken) - Capacity + 1;

    /// <summary>Never for a material that needs no room.</summary>
    public static bool IsFullFor(int materialId) => Material.IsCommodity(materialId) && IsFull;
}
