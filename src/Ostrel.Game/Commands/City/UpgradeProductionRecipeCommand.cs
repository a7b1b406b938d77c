/*
 * Raises a recipe by one level if the player's level and stock suffice, and takes the price of
 * that level.
 */
namespace Ostrel.Game.Commands;

public sealed class UpgradeProductionRecipeCommand(ProductionRecipe recipe) : CityCommand
{
    /// <summary>
    /// The level limit is tested before Next is read, because above the last level there is no
    /// definition to read.
    /// </summary>
    public override bool IsAllowed =>
        City.GetRecipe(recipe.DefId) == recipe
        && recipe.CurrentLevel < recipe.TotalLevels
        && Next.PlayerLevel <= Player.Level
        && Materials.CanAfford(Next.Price);

    private ProductionRecipeLevelDefinition Next => recipe.GetLevelDefinition(recipe.CurrentLevel + 1)!;

    protected override void Act()
    {
        // Kept before the upgrade, since Next follows the current level: after going from 2 to 3
        // it would give the price of level 4.
        var price = Next.Price;
        Tasks.AddTask(new UpgradeProductionRecipeTask { DefId = recipe.DefId, BuildingInstId = recipe.BuildingInstId });
        City.UpgradeRecipe(recipe.DefId, recipe.CurrentLevel + 1);
        Materials.SubstractMaterials(price);
    }
}
