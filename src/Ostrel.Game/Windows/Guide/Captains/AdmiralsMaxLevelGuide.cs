using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Windows;

/// <summary>A captain has reached the last level of his rank.</summary>
public sealed class AdmiralsMaxLevelGuide : PersonalTaskControllerNew
{
    private bool _captainMaxed;

    public AdmiralsMaxLevelGuide(PersonalTaskNew task)
        : base(task) => Listen(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainLeveluped, OnCaptainLeveluped);

    public override bool IsStartable() => RequiredTaskIsDone && _captainMaxed;

    protected override Task Run()
    {
        Guide.SetOverlay(1, 0.8, PersonalGuideNew.CustomOverlay1);
        return Step();
    }

    private void OnCaptainLeveluped(CaptainsNewModelEvent risen)
    {
        if (GameContext.CaptainsNewModel.GetCaptain(risen.CaptainDefId) is not { Rarity: not CaptainNewRarityDefinition.Common } captain)
            return;
        var rarity = GameContext.Definitions.GetDefinition<CaptainNewRarityDefinition>(ObjectType.CaptainNewRarity, captain.Rarity);
        _captainMaxed = captain.Level == rarity?.GetTierDef(captain.Tier)?.GetMaxLevel();
    }
}
