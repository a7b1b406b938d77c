namespace Ostrel.Game.Windows;

/// <summary>The player looks at a captain who has reached the last level of his rank.</summary>
public sealed class AdmiralsMaxLevelGuide(PersonalTaskNew task) : CaptainLesson(task)
{
    public override bool IsStartable() =>
        RequiredTaskIsDone && IsInFront(UIView.TavernCaptainUpgrade) && Shown<TavernCaptainUpgrade>(UIView.TavernCaptainUpgrade)?.Captain
            is { IsHired: true, Rarity: not CaptainNewRarityDefinition.Common, HasNextLevel: false, HasNextTier: true };

    protected override Task Run()
    {
        Dim();
        return Step();
    }
}
