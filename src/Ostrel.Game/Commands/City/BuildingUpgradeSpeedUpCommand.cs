namespace Ostrel.Game.Commands;

/// <summary>Ends the work on a building for gems, and gives it its level at once.</summary>
public sealed class BuildingUpgradeSpeedUpCommand(BuildingModel building, int currentCost) : CityCommand
{
    public override bool IsAllowed => building.IsUpgrading && CanPayGems(currentCost);

    protected override void Act()
    {
        Tasks.AddTask(new SpeedupBuildingUpgradeTask { ObjectId = building.ObjectId });
        Materials.SubstractGems(currentCost);
        City.SpeedupBuildingUpgrade(building.ObjectId);
        BuildingUpgradeCommand.Raise(building);
    }
}
