/*
 * Ends a finished production, puts its output into the player's stock and reports both. A building
 * in another state, or a museum, is refused with a logged warning.
 */
namespace Ostrel.Game.Commands;

/// <summary>Collects what a factory has made.</summary>
public sealed class FinishBuildingProductionCommand(BuildingModel building) : CityCommand
{
    /// <summary>The museum's coins are not a production of its building.</summary>
    public override bool IsAllowed => building is { State: BuildingModel.ProductionFinished, Type: not BuildingType.Museum };

    protected override void Act()
    {
        // Copied before the production is ended, so that stock and report use the same values
        // whatever the building holds afterwards.
        var (materialId, amount) = (building.ProductionOutputId, building.ProductionOutputAmount);
        City.FinishBuildingProduction(building.ObjectId);
        Materials.AddMaterialPlayer(materialId, amount);
        Tasks.AddTask(new FinishBuildingProductionTask { ObjectId = building.ObjectId, Deed = Made(building, materialId, amount) });
    }

    protected override void Refuse() => Logger.Of<FinishBuildingProductionCommand>()
        .Verbose(LogLevel.Warn, "Wrong production finished state on building", tags: ["FinishBuildingProductionCommand.constructor"]);
}
