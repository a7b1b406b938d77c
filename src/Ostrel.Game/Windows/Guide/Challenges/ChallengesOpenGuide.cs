using Ostrel.Game.Definitions;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Shows the way to the challenges, as soon as there are any.</summary>
public sealed class ChallengesOpenGuide(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    public override bool IsStartable() => !FinishIf(IsInFront(UIView.Challenges)) && ChallengesUtils.ChallengesEnabled && CityIsFree;

    protected override async Task Run()
    {
        await Step();
        await Press(static () => MainHUDControl.Current?.Trait<ChallengesHUDControl>()?.BtnChallenges);
    }
}
