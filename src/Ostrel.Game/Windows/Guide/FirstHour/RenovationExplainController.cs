/*
 * Has the player tap the ruined shipyard and close its renovation window, while OnSpeech moves the
 * camera and reveals the wood count at set points of the speech.
 */
namespace Ostrel.Game.Windows;

/// <summary>The shipyard is a ruin, and there is too little wood to mend it.</summary>
public sealed class RenovationExplainController(PersonalTaskNew task) : FirstHourLesson(task)
{
    private const int SpeechAboutTheRuin = 2;
    private const int SpeechAboutWood = 4;

    protected override GuideHudParts Known => GuideHudParts.None;

    /// <summary>
    /// Gives null instead of false for an untouched ruin, so HasResult holds although nothing was
    /// mended, and IsLearnt turns true once the mending has begun.
    /// </summary>
    protected override bool? GoalReached => BigWorkshop is { IsRuin: false } or { IsRenovating: true } ? true : null;

    protected override async Task Teach()
    {
        var ruin = await Need(() => BigWorkshop);
        await Step(new GuideTarget(ruin));
        await TapBuilding(ruin);
        await Step();
        await Press(UIView.BuildingRenovation, "btnClose");
    }

    protected override void OnSpeech()
    {
        if (SpeechIdx == SpeechAboutTheRuin && BigWorkshop is { } ruin)
            TweenCameraToBuilding(ruin, 1);
        else if (SpeechIdx == SpeechAboutWood)
            Hud.Show(GuideHudParts.WoodAmount);
    }
}
