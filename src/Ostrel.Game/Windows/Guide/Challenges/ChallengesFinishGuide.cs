namespace Ostrel.Game.Windows;

/// <summary>A last word on the challenges, over their list.</summary>
public sealed class ChallengesFinishGuide(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    public override bool IsStartable() => RequiredTaskIsDone && IsInFront(UIView.Challenges);

    protected override Task Run() => Step();
}
