namespace Ostrel.Game.Windows;

/// <summary>Over a building site: how long the work still takes.</summary>
public sealed class BuildingUpgradeProgress() : BuildingBubble<BuildingModel>(new InvisibleOnBuilderAndSpeedup())
{
    protected override void Begin(BuildingModel building)
    {
        Follow(building, BuildingModel.Upgrading);
        Own(new WorkProgress(View)).Start(building.UpgradeStart, building.UpgradeTime);
    }
}
