using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>Whether the storehouses can take more. Goods that are being made or brought home have their room already.</summary>
public static class StorageRoom
{
    public static int Capacity => GameContext.GameValue.StorageCapacityTotal;

    public static double Taken =>
        GameContext.BuildablesModel.CommoditesCountInProduction()
        + GameContext.VesselsModel.CountCommoditiesOnTheWay()
        + GameContext.MaterialModel.GetPlayerCommoditiesTotal();

    /// <summary>Never for a material that needs no room.</summary>
    public static bool IsFullFor(int materialId) => Material.IsCommodity(materialId) && Taken >= Capacity;
}
