/*
 * Starts a production in an idle building: the inputs leave the stock, the building gets the start
 * time and the production id, and the task reports both ids.
 */
namespace Ostrel.Game.Commands;

public sealed class StartBuildingProductionCommand(BuildingModel building, BuildingProductionDefinition production) : CityCommand
{
    /// <summary>
    /// The production must belong to the building's current level, so one kept from another level
    /// is refused.
    /// </summary>
    public override bool IsAllowed =>
        building is { State: BuildingModel.Idle, IsNew: false }
        && building.LevelDefinition?.GetProductionById(production.Id) == production
        && Materials.CanAfford(Inputs);

    private IEnumerable<PriceData> Inputs => production.Inputs.Select(static input => new PriceData(input.DefId, input.Amount));

    protected override void Act()
    {
        Materials.SubstractMaterials(Inputs);
        City.StartBuildingProduction(building.ObjectId, Now, production.Id);
        Tasks.AddTask(new StartBuildingProductionTask { ObjectId = building.ObjectId, ProductionId = production.Id, Deed = new Deed(building.DefId) });
    }
}
