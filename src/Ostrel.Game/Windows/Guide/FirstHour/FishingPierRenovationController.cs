/*
 * Lets the player see at the sawmill what is missing, then has the pier renovated.
 */
namespace Ostrel.Game.Windows;

/// <summary>The sawmill asks for fish, so the fishing pier is mended first.</summary>
public sealed class FishingPierRenovationController(PersonalTaskNew task) : FirstHourLesson(task)
{
    protected override GuideHudParts Known => Trade | GuideHudParts.Level;

    protected override bool? GoalReached => Pier is { IsRuin: false };

    /// <summary>
    /// The pier is found under the type SmallWorkshop.
    /// </summary>
    private static BuildingModel? Pier => GameContext.BuildablesModel.GetBuildingByType(BuildingType.SmallWorkshop);

    protected override async Task Teach()
    {
        var pier = await Need(() => Pier);
        // The detour is left out when the pier is already being mended, or the sawmill is no
        // untouched ruin. The two skipped steps are those of StepAt and Step below, and the fish
        // count is shown on either path.
        if (pier.IsRenovating || Sawmill is not { IsRuin: true, IsRenovating: false } sawmill)
        {
            SkipSteps(2);
            Hud.Show(GuideHudParts.FishAmount);
        }
        else
        {
            await StepAt(sawmill);
            await TapBuilding(sawmill);
            Hud.Show(GuideHudParts.FishAmount);
            await Step();
            await Press(UIView.BuildingRenovation, "btnClose");
        }
        await Renovate(pier);
    }
}
