namespace Ostrel.Game.Windows;

/// <summary>A prize, and how good one must be for it.</summary>
public sealed class ChallengeGroupTierRenderer : ChallengeGroupRenderer<ChallengeEveryoneMilestoneDefinition>
{
    protected override void Draw(ChallengeEveryoneMilestoneDefinition tier)
    {
        View.CurrentState = "NO_PARTICULAR_POSITION";
        var goal = tier.IsExact ? ChallengeTexts.Place(tier.RequiredExactRank) : ChallengeTexts.Share(tier.RequiredTopPercents);
        ShowResult(goal, points: null, tier);
    }
}
