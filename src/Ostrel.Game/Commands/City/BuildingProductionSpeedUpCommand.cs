/*
 * Reads the output first, queues the task for the server, takes the gems, ends the production in
 * the city model, and then books the goods over the building.
 */
namespace Ostrel.Game.Commands;

/// <summary>Ends a factory's production for gems, and collects it.</summary>
public sealed class BuildingProductionSpeedUpCommand(BuildingModel building, int currentCost) : CityCommand
{
    public override bool IsAllowed => building is { State: BuildingModel.Producing, Type: not BuildingType.Museum } && CanPayGems(currentCost);

    protected override void Act()
    {
        // Kept before the city model changes the building, so that the deed and the gain name the
        // same goods.
        var (materialId, amount) = (building.ProductionOutputId, building.ProductionOutputAmount);
        Tasks.AddTask(new SpeedupBuildingProductionTask { ObjectId = building.ObjectId, Deed = Made(building, materialId, amount) });
        Materials.SubstractGems(currentCost);
        City.SpeedupBuildingProduction(building.ObjectId);
        Gain(building, ObjectType.Material, materialId, amount);
    }
}
