/*
 * Begin hands the challenge to the rows, draws once and then scrolls to a milestone that can be
 * claimed. Draw can run again at each change: it sets the layout's states from the challenge and
 * refills the list and the progress bar.
 */
namespace Ostrel.Game.Windows;

/// <summary>A challenge that the player plays alone, with its milestones and their rewards.</summary>
public sealed class ChallengePersonalDetailViewController : ChallengeDetailWindow
{
    /// <summary>So many milestones are seen without scrolling.</summary>
    private const int TiersInView = 4;

    [Component] private IHaveText lblTotalPoints = null!, lblMissingPoints = null!;
    [Component] private ListControl lstTiers = null!;
    [Component] private IHaveInteraction? btnClaimAll;
    [Component] private ProgressBar pbPoints = null!;

    protected override void Begin(ChallengesDetailViewData data)
    {
        base.Begin(data);
        MapButton(btnClaimAll, () => ChallengeClaimMilestoneRewards.ClaimAll(data.ChallengeIncrementedId));
        // ChallengePersonalRenderer casts its context to ChallengeData, so this must be set before
        // Redraw shows the rows.
        lstTiers.RendererContext = Challenge;
        Redraw();
        // Scrolling follows Redraw, because the list has no milestones to scroll to before it.
        if (CanListen && Challenge is { } challenge)
            lstTiers.ScrollToItem(GetLastClaimableItemIndex(challenge.Milestones));
    }

    protected override void Draw(ChallengeData challenge)
    {
        View.SetSwitch("TIMELIMIT", challenge is { IsTimeLimited: true, Type: not ChallengeType.Tutorial });
        View.CurrentState = challenge.HasClaimableTier ? "CLAIM_ALL_ENABLED" : "CLAIM_ALL_DISABLED";
        // An empty list of milestones counts as still loading.
        View.SetSwitch("LOADING", challenge.Milestones.Count == 0);
        // Beyond the last milestone the bar has no way left to show.
        View.SetSwitch("COMPLETE", challenge.Milestones.Count > 0 && challenge.Points >= challenge.LastMilestoneRequiredPoints);
        lstTiers.Show<ChallengePersonalRenderer>(challenge.Milestones);
        ChallengeTexts.ShowProgress(View, challenge, pbPoints, lblMissingPoints, lblTotalPoints);
    }

    /// <summary>
    /// Gives the last claimable index past the first view. With claimable rows at 1, 5 and 7 the
    /// answer is 7; with one only at 2, which is visible anyway, LastOrDefault yields the default
    /// pair and so index 0, the top.
    /// </summary>
    private static int GetLastClaimableItemIndex(IReadOnlyList<ChallengeMilestoneData> items) =>
        items.Index().Skip(TiersInView).LastOrDefault(static entry => entry.Item.IsClaimable).Index;
}
