namespace Ostrel.Game.Models;

/// <summary>One product of the machine shop.</summary>
/// <param name="CurrentProduct">As the building's level makes it, or as the level that unlocks it does.</param>
/// <param name="NextProduct">The same product one level higher, if this level makes it already.</param>
/// <param name="LevelLock">The first level that makes it.</param>
public sealed record RefineryProductData(
    BuildingProductionDefinition CurrentProduct, BuildingProductionDefinition? NextProduct, int LevelLock = RefineryProductData.Unlocked)
{
    public const int Unlocked = -1;

    /// <summary>What can be made now, then each later product under the first level that has it.</summary>
    public static List<RefineryProductData> GetListData(BuildingModel refinery)
    {
        var now = GameContext.SynchronizedTime.Timestamp;
        var next = refinery.Definition.GetLevelDefinition(now, refinery.Level + 1);
        List<RefineryProductData> rows =
            [.. (refinery.LevelDefinition?.Production ?? []).Select(product => new RefineryProductData(product, next?.GetProductionById(product.Id)))];
        for (var level = refinery.Level + 1; refinery.Definition.GetLevelDefinition(now, level) is { } later; level++)
        {
            foreach (var product in later.Production)
            {
                if (!rows.Exists(row => row.CurrentProduct.Id == product.Id))
                    rows.Add(new RefineryProductData(product, null, level));
            }
        }
        return rows;
    }
}
