namespace Ostrel.Game.Windows;

/// <summary>A captain has reached the last level of his rank.</summary>
public sealed class AdmiralsMaxLevelGuide : CaptainLesson
{
    private bool _captainMaxed;

    public AdmiralsMaxLevelGuide(PersonalTaskNew task)
        : base(task) => Listen(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainLeveluped, OnCaptainLeveluped);

    public override bool IsStartable() =>
        RequiredTaskIsDone && _captainMaxed && !UI.IsSomethingCoveringScreen(UIView.TavernNew.ModelName, UIView.TavernCaptainUpgrade.ModelName);

    protected override Task Run()
    {
        Dim();
        return Step();
    }

    private void OnCaptainLeveluped(CaptainsNewModelEvent risen)
    {
        if (GameContext.CaptainsNewModel.GetCaptain(risen.CaptainDefId) is { Rarity: not CaptainNewRarityDefinition.Common } captain)
            _captainMaxed = !captain.HasNextLevel;
    }
}
