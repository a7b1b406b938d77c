using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Windows;

/// <summary>A captain has reached the last level of his rank.</summary>
public sealed class AdmiralsMaxLevelGuide : CaptainLesson
{
    private bool _captainMaxed;

    public AdmiralsMaxLevelGuide(PersonalTaskNew task)
        : base(task) => Listen(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainLeveluped, OnCaptainLeveluped);

    public override bool IsStartable() => RequiredTaskIsDone && _captainMaxed;

    protected override bool OnlySpeaks => true;

    protected override Task Run()
    {
        // All may have been said.
        if (SpeechIdx == 0)
            Dim();
        return Tell();
    }

    private void OnCaptainLeveluped(CaptainsNewModelEvent risen)
    {
        if (GameContext.CaptainsNewModel.GetCaptain(risen.CaptainDefId) is { Rarity: not CaptainNewRarityDefinition.Common } captain)
            _captainMaxed = !captain.HasNextLevel;
    }
}
