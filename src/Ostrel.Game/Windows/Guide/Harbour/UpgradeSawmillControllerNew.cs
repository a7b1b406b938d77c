namespace Ostrel.Game.Windows;

public sealed class UpgradeSawmillControllerNew(PersonalTaskNew task) : UpgradeLesson(task)
{
    protected override BuildingModel? Building => Sawmill;

    protected override int PlayerLevel => 3;

    /// <summary>The click that opens its menu also takes its wood.</summary>
    protected override bool IsAtRest(BuildingModel building) => base.IsAtRest(building) || building.State == BuildingModel.ProductionFinished;
}
