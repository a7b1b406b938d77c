using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Shows the tavern's button, and its page of small print.</summary>
public sealed class AdmiralsInfo(PersonalTaskNew task) : CaptainLesson(task)
{
    public override bool IsStartable() => RequiredTaskIsDone && !FinishIf(CaptainsAboard >= 2) && CityIsFree;

    protected override GuideTarget FirstTarget => new(ButtonOf(UIView.MainHud, "btnCaptains"));

    protected override async Task Run()
    {
        await Step();
        await Press(UIView.MainHud, "btnCaptains", Right);
        await Step();
        await Press(UIView.TavernNew, "btnInfo");
        await Step();
    }
}
