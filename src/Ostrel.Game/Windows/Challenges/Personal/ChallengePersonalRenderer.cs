/*
 * Draws one milestone as a row: its number, the points it needs, its reward and a bar for the
 * stretch since the milestone before. The challenge comes from the list's context, and the claim
 * button sends that challenge's id with the milestone's own.
 */
namespace Ostrel.Game.Windows;

/// <summary>A milestone of the challenge that is the list's context.</summary>
public sealed class ChallengePersonalRenderer : Row<ChallengeMilestoneData>
{
    [Component] private IHaveText lblRank = null!, lblPoints = null!, lblReward = null!;
    [Component] private Image imgReward = null!;
    [Component] private IHaveInteraction btnClaim = null!;
    [Component] private ProgressBar pbValue = null!;

    private ChallengeData Challenge => (ChallengeData)Context!;

    /// <summary>How far the points have come from the milestone before. The first point already shows.</summary>
    public static double GetMilestoneRelativePointsInPercents(ChallengeData challenge, ChallengeMilestoneData milestone)
    {
        // The list must be in rising order, as the entry just before this one marks where the bar
        // starts. The first milestone starts from 0.
        var previous = challenge.Milestones.TakeWhile(other => other != milestone).LastOrDefault()?.RequiredTotalProgress ?? 0;
        var (points, target) = (challenge.Points, milestone.RequiredTotalProgress);
        // From 100 to 300, 101 points make 0.5, rounded up to 1, and 200 points make 50. Two
        // milestones with equal targets cannot cause a division by zero, as one of the first two
        // cases then holds.
        return points > target ? 100 : points <= previous ? 0 : Math.Ceiling((points - previous) / (target - previous) * 100);
    }

    protected override void Begin(ChallengeMilestoneData milestone) =>
        MapButton(btnClaim, () => ChallengeClaimMilestoneRewards.ClaimSingle(Challenge.IncrementedId, milestone.Id));

    protected override void Draw(ChallengeMilestoneData milestone)
    {
        // Relies on ids that run from 1 to the number of milestones. A lone milestone is drawn as
        // the first row, not the last.
        View.CurrentState = milestone.Id == 1 ? "FIRST_ROW" : milestone.Id == Challenge.Milestones.Count ? "LAST_ROW" : "DEFAULT_ROW";
        View.CurrentState = milestone.IsClaimable ? "CLAIMABLE" : milestone.IsClaimed ? "CLAIMED" : "DEFAULT_STATE";
        lblRank.Text = UIText.Of(milestone.Id);
        lblPoints.Text = Utils.FormatNumberKMBT(milestone.RequiredTotalProgress);
        imgReward.Picture.ShowReward(milestone.RewardType, milestone.RewardId);
        lblReward.Text = Utils.FormatNumberKMBT(milestone.RewardAmount);
        pbValue.Value = GetMilestoneRelativePointsInPercents(Challenge, milestone);
    }
}
