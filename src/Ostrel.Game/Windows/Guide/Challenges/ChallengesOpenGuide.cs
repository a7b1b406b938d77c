using Ostrel.Game.Definitions;
using Ostrel.Game.Models;

namespace Ostrel.Game.Windows;

/// <summary>Shows the way to the challenges, as soon as there are any.</summary>
public sealed class ChallengesOpenGuide(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    public override bool IsStartable() => ChallengesUtils.ChallengesEnabled && CityIsFree;

    protected override async Task Run()
    {
        await Step();
        await Press(static () => MainHUDControl.Current?.Trait<ChallengesHUDControl>()?.BtnChallenges);
    }
}
