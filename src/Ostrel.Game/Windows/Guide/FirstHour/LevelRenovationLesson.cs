/*
 * Mends the building that a subclass names, then waits for the level-up window and closes it.
 * Prepare runs only for a ruin that is not yet being mended; otherwise its step is skipped.
 * LazyLevelup is off from the start of Teach until OnEnded turns it on again.
 */
namespace Ostrel.Game.Windows;

/// <summary>A renovation whose experience brings the next level.</summary>
public abstract class LevelRenovationLesson(PersonalTaskNew task) : FirstHourLesson(task)
{
    /// <summary>
    /// Counts the step of Prepare and those of Renovate, so that a mended building goes on at the
    /// step for the level.
    /// </summary>
    private const int StepsBeforeLevel = 4;

    protected abstract BuildingModel? Building { get; }

    /// <summary>
    /// While a level is due and the lesson is not done, a mended building is not enough, and the
    /// lesson comes again for the level.
    /// </summary>
    protected sealed override bool? GoalReached => Building is { IsRuin: false } && (IsDone || !LevelIsDue);

    private static bool LevelIsDue => GameContext.PlayerModel.IsLevelDue;

    /// <summary>Nothing else can be done meanwhile, so the player is told when it is the line that keeps him waiting.</summary>
    private static bool WaitsForLevel()
    {
        if (LevelIsDue && GameContext.CommunicationStack.WaitsForTheLine)
            ConnectionInfo.Open();
        return LevelIsDue;
    }

    protected sealed override async Task Teach()
    {
        GameContext.ModelsController.LazyLevelup = false;
        var building = await Need(() => Building);
        if (building.IsRuin)
        {
            if (building.IsRenovating)
                SkipSteps(1);
            else
                await Prepare(building);
            await Renovate(building);
        }
        else
        {
            SkipSteps(StepsBeforeLevel);
        }

        await Step();
        if (await Await(static () => UI.ControllerFor(UIView.LevelUp), underWay: WaitsForLevel) is null)
            return;
        if (!Known.HasFlag(GuideHudParts.Level))
            Hud.Show(GuideHudParts.Level);
        await Delay(Glance);
        await Press(UIView.LevelUp, "btnClose");
    }

    /// <summary>The first step.</summary>
    protected abstract Task Prepare(BuildingModel ruin);

    protected override void OnEnded() => GameContext.ModelsController.LazyLevelup = true;
}
