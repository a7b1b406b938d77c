/*
 * Has the player collect a catch of fish before the base lesson mends the sawmill.
 */
namespace Ostrel.Game.Windows;

/// <summary>The first catch pays for the sawmill.</summary>
public sealed class SawmillRenovationController(PersonalTaskNew task) : LevelRenovationLesson(task)
{
    private const int CatchWidth = 800;
    private const int CatchHeight = 400;

    protected override GuideHudParts Known => Trade | GuideHudParts.Level | GuideHudParts.FishAmount;

    protected override BuildingModel? Building => Sawmill;

    private static BoatCargoModel? Catch => GameContext.VesselsModel.GetBoatCargo().FirstOrDefault();

    protected override async Task Prepare(BuildingModel ruin)
    {
        // With no catch there and no materials missing, waiting for fish would serve nothing. Each
        // way out of Prepare uses up exactly one step, taken or skipped, because StepsBeforeLevel
        // in the base class counts on it.
        if (Catch is null && !DTOUtil.GetRenovationDTO(ruin).MissingMaterials)
        {
            SkipSteps(1);
            return;
        }
        if (await Await(static () => Catch) is not { } fish)
        {
            SkipSteps(1);
            return;
        }
        TweenCameraToPosition(GameContext.CityScreen!, fish.IsoX, fish.IsoY, 1);
        await Step();
        await TapInCity(fish, CatchWidth, CatchHeight);
    }
}
