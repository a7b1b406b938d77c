using Ostrel.Game.Definitions;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Shows the way to the challenges, as soon as there are any.</summary>
public sealed class ChallengesOpenGuide(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    private static Button? Cup => MainHUDControl.Current?.Trait<ChallengesHUDControl>()?.BtnChallenges;

    public override bool IsStartable() => !FinishIf(IsInFront(UIView.Challenges)) && ChallengesUtils.ChallengesEnabled && CityIsFree;

    protected override GuideTarget FirstTarget => new(Cup);

    protected override async Task Run()
    {
        await Step();
        await Press(static () => Cup);
    }
}
