/*
 * Takes the player home, on to the tavern, and through raising a captain's level there.
 * IsStartable picks the captain into _captain, and Run relies on that choice, so Run may begin
 * only after the check has returned true.
 */
namespace Ostrel.Game.Windows;

/// <summary>A captain is given his next level.</summary>
public sealed class AdmiralsLevelupGuide(PersonalTaskNew task) : CaptainLesson(task)
{
    private const int SpeechAboutYarn = 4;
    private const int SpeechAboutTheGain = 7;

    private CaptainNewModel? _captain;

    protected override bool IsLearnt => GameContext.CaptainsNewModel.GetCaptains().Any(static captain => captain.Level > 1);

    /// <summary>
    /// The captain is looked up last, so a failed earlier condition leaves _captain unchanged.
    /// </summary>
    public override bool IsStartable() =>
        RequiredTaskIsDone && PlayerIsFree && (_captain = CaptainsAtHand.FirstOrDefault(CaptainActions.CanLevelUp)) is not null;

    protected override async Task Run()
    {
        await Step();
        await GoHome();
        await Step();
        await GoToTavern();
        Dim();

        await StepAt(_captain!);
        await Brighten();
        await Press(_captain!, "btnUpgrade", CaptainActions.CanLevelUp);
        await Step();
        await Press(UIView.TavernCaptainUpgrade, "btnCaptain");
        Dim();
        await Step();
    }

    protected override void OnSpeech()
    {
        // Speech 4 fills imgShard and speech 7 fills imgMat1, both with the same material.
        if (SpeechIdx is SpeechAboutYarn or SpeechAboutTheGain)
            ShowInBubble(SpeechIdx == SpeechAboutYarn ? "imgShard" : "imgMat1", CaptainActions.XpMaterial);
    }
}
