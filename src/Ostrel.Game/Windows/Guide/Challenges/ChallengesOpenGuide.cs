namespace Ostrel.Game.Windows;

/// <summary>Shows the way to the challenges, as soon as there are any.</summary>
public sealed class ChallengesOpenGuide(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    private static Button? Cup => MainHUDControl.Current?.Trait<ChallengesHUDControl>()?.BtnChallenges;

    protected override bool IsLearnt => IsInFront(UIView.Challenges);

    public override bool IsStartable() => ChallengesUtils.ChallengesEnabled && CityIsFree;

    protected override async Task Run()
    {
        await Step();
        await Press(static () => Cup);
    }
}
