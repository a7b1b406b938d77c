namespace Ostrel.Game.Windows;

/// <summary>Explains the window of a personal challenge, and leads back to the list.</summary>
public sealed class ChallengesPersonalGuide(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    public override bool IsStartable() => IsInFront(UIView.ChallengePersonalDetail);

    protected override async Task Run()
    {
        await Step();
        await Press(UIView.ChallengePersonalDetail, "btnBack");
    }
}
