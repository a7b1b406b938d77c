namespace Ostrel.Game.Models;

/// <summary>A recipe that the city knows. Its level decides what one batch takes and yields.</summary>
public sealed class ProductionRecipe(ProductionRecipeDefinition recipeDef, int buildingInstId)
{
    private static readonly Logger Log = Logger.Of<ProductionRecipe>();

    public int BuildingInstId { get; } = buildingInstId;

    public int CurrentLevel { get; set; } = 1;

    public int DefId => recipeDef.DefId;

    public int MaterialId => recipeDef.MaterialId;

    /// <summary>Seconds of one batch, at every level.</summary>
    public int Duration => recipeDef.Duration;

    public int TotalLevels => recipeDef.Levels?.Count ?? 0;

    public ProductionRecipeLevelDefinition Current => GetLevelDefinition(CurrentLevel)!;

    /// <summary>Null at the highest level.</summary>
    public ProductionRecipeLevelDefinition? Next => CurrentLevel < TotalLevels ? GetLevelDefinition(CurrentLevel + 1) : null;

    /// <summary>A level beyond the last gives the last; 0 and below give none.</summary>
    public ProductionRecipeLevelDefinition? GetLevelDefinition(int id)
    {
        if (id < 0 || id > TotalLevels)
            Log.Warn("getLevel: wrong level {0} defId {1}", id, DefId);
        id = Math.Clamp(id, 0, TotalLevels);
        return id == 0 ? null : recipeDef.Levels![id - 1];
    }
}
