namespace Ostrel.Game.Windows;

/// <summary>Shows the tavern's button, and its page of small print.</summary>
public sealed class AdmiralsInfo(PersonalTaskNew task) : CaptainLesson(task)
{
    protected override bool IsLearnt => CaptainsAboard >= 2;

    public override bool IsStartable() => RequiredTaskIsDone && CityIsFree;

    protected override async Task Run()
    {
        await Step();
        await GoToTavern();
        await Step();
        await Press(UIView.TavernNew, "btnInfo");
        await Step();
    }
}
