/*
 * Starts a recipe in a factory: the inputs are paid, the city's queue gets the item, and the
 * server is told with the queue id that the city returned.
 */
namespace Ostrel.Game.Commands;

public sealed class AddProductionToQueueCommand(int buildingInstId, ProductionRecipe recipe) : CityCommand
{
    /// <summary>
    /// The recipe must still have the level the city holds. A missing level definition makes the
    /// comparison with the player's level false, so Inputs is not reached without one.
    /// </summary>
    public override bool IsAllowed =>
        City.GetProductionQueue(buildingInstId) is { IsOutOfSlots: false }
        && City.GetBuilding(buildingInstId)!.Definition.RecipeIds.Contains(recipe.DefId)
        && City.GetRecipe(recipe.DefId)?.CurrentLevel == recipe.CurrentLevel
        && Level?.PlayerLevel <= Player.Level
        && Materials.CanAfford(Inputs);

    private ProductionRecipeLevelDefinition? Level => recipe.GetLevelDefinition(recipe.CurrentLevel);

    private IEnumerable<PriceData> Inputs => Level!.Input.Select(static input => new PriceData(input.DefId, input.Amount));

    protected override void Act()
    {
        Materials.SubstractMaterials(Inputs);
        Tasks.AddTask(new AddToProductionQueueTask
        {
            QueueId = City.AddProductionToQueue(buildingInstId, recipe.DefId),
            BuildingInstId = buildingInstId,
            RecipeDefId = recipe.DefId,
            Deed = new Deed(City.GetBuilding(buildingInstId)!.DefId),
        });
    }
}
