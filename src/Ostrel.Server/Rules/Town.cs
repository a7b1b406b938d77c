using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>What stands in the town, as the saved city shows it. Ruins are no buildings yet.</summary>
internal static class Town
{
    /// <summary>The level of the first building of a type; null while none stands.</summary>
    public static BuildingLevelDefinition? LevelOf(Turn turn, string type) => Buildings(turn).FirstOrDefault(building => building.Kind.Type == type).Level;

    public static bool Makes(Turn turn, int material) => Buildings(turn).Any(building =>
        building.Level.Production.Any(run => run.MaterialDefId == material)
        || building.Kind.RecipeIds.Any(recipe => turn.Definitions.GetDefinition<ProductionRecipeDefinition>(ObjectType.ProductionRecipe, recipe)?.MaterialId == material));

    private static IEnumerable<(BuildingDefinition Kind, BuildingLevelDefinition Level)> Buildings(Turn turn) =>
        from building in turn.Document.Rows("building")
        let kind = turn.Definitions.GetDefinition<BuildingDefinition>(ObjectType.Building, building.Int("def_id"), logMissingDefinition: false)
        let level = kind?.GetLevelDefinition(turn.Now, building.Int("level"))
        where level is not null
        select (kind, level);
}
