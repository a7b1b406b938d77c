/*
 * Gives the base lesson the shipyard as its building, with a first step that points at it and goes
 * home.
 */
namespace Ostrel.Game.Windows;

/// <summary>The shipyard is mended.</summary>
public sealed class MainDockRenovationController(PersonalTaskNew task) : LevelRenovationLesson(task)
{
    protected override GuideHudParts Known => Trade;

    protected override BuildingModel? Building => BigWorkshop;

    protected override async Task Prepare(BuildingModel ruin)
    {
        await StepAt(ruin);
        await GoHome();
    }
}
