namespace Ostrel.Game.Commands;

/// <summary>Gives a building the level whose work is done.</summary>
public sealed class BuildingUpgradeCommand(BuildingModel building) : CityCommand
{
    public override bool IsAllowed => building.State == BuildingModel.UpgradeFinished;

    /// <summary>The experience is that of the new level.</summary>
    internal static void Raise(BuildingModel building)
    {
        City.UpgradeBuilding(building);
        Gain(building, ObjectType.Xp, 0, building.Xp);
        GameContext.NotificationModel.Recalculate();
    }

    protected override void Act()
    {
        Tasks.AddTask(building.IsRuin
            ? new FinishBuildingRenovationTask { ObjectId = building.ObjectId }
            : new FinishBuildingUpgradeTask { ObjectId = building.ObjectId });
        Raise(building);
    }
}
