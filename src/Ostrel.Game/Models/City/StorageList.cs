namespace Ostrel.Game.Models;

/// <summary>What the two tabs of the storehouse list, in their order.</summary>
public static class StorageList
{
    /// <summary>What there is most of comes first, counting what is still to come.</summary>
    public static IEnumerable<MaterialVO> Warehouse => GetMaterials(Material.StorageWarehouse)
        .OrderByDescending(static material => (material.Amount + InWork(material.Id), material.Id));

    /// <summary>The things of running events, then those of none, then those of events that are over.</summary>
    public static IEnumerable<MaterialVO> Inventory => GetMaterials(Material.StorageInventory)
        .OrderBy(static material => (material.EventId == 0 ? 1 : GameContext.EventsModel.IsActive(material.EventId) ? 0 : 2, -material.Amount));

    /// <summary>What ships are bringing and factories are making of a material.</summary>
    public static double InWork(int materialId) => AtSea(materialId) + InWorkshops(materialId);

    public static double AtSea(int materialId) => GameContext.VesselsModel.CountCommoditiesOnTheWay(materialId);

    public static double InWorkshops(int materialId) => GameContext.BuildablesModel.CommoditesCountInProduction(materialId);

    /// <summary>A material that is only on its way has a row too.</summary>
    private static IEnumerable<MaterialVO> GetMaterials(string storageType) => GameContext.MaterialModel.GetPlayerMaterials(storageType).UnionBy(
        GameContext.VesselsModel.GetMaterialsOnTheWay(storageType).Select(static coming =>
            MaterialVO.FromDefinition(GameContext.Definitions.GetDefinition<MaterialDefinition>(ObjectType.Material, coming.Id)!)),
        static material => material.Id);
}
