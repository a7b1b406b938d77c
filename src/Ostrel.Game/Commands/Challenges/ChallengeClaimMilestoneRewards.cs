/*
 * Claims milestones of one challenge and shows their summed rewards in a single chest. ClaimSingle
 * and ClaimAll both build the command; ClaimAll gathers the claimable ids and does nothing when
 * there are none. Act marks each milestone, takes its reward, closes a finished tutorial
 * challenge, and shows the chest before it announces the update.
 */
namespace Ostrel.Game.Commands;

/// <summary>Takes the rewards of milestones that are reached, in one chest. With its last one the first challenge is over.</summary>
public sealed class ChallengeClaimMilestoneRewards(int challengeIncrementId, IReadOnlyList<int> milestoneIds) : ChallengeClaimCommand
{
    private static readonly Logger Log = Logger.Of<ChallengeClaimMilestoneRewards>();

    /// <summary>
    /// One claimable id is enough, as Act skips the others; a missing challenge gives false, so Act
    /// can rely on having one.
    /// </summary>
    public override bool IsAllowed => milestoneIds.Any(id => Challenge?.GetMilestone(id) is { IsClaimable: true });

    private ChallengeData? Challenge => Model.GetChallenge(challengeIncrementId);

    public static void ClaimSingle(int challengeIncrementId, int selectedMilestoneId)
    {
        Log.Debug("Claim rewards from milestone {0}", selectedMilestoneId);
        new ChallengeClaimMilestoneRewards(challengeIncrementId, [selectedMilestoneId]).Execute();
    }

    public static void ClaimAll(int challengeIncrementId)
    {
        var milestones = Model.GetChallenge(challengeIncrementId)?.Milestones ?? [];
        if (milestones.Where(static milestone => milestone.IsClaimable).Select(static milestone => milestone.Id).ToList() is { Count: > 0 } ids)
            new ChallengeClaimMilestoneRewards(challengeIncrementId, ids).Execute();
    }

    protected override void Act()
    {
        var challenge = Challenge!;
        var taken = new List<ChallengeReward>();
        foreach (var id in milestoneIds.Where(id => challenge.GetMilestone(id) is { IsClaimable: true }))
        {
            // Marked before the reward is looked up, so a milestone without one still counts as
            // taken, though no task is queued for it.
            challenge.SetRewardTaken(id);
            if (challenge.GetReward(id) is not { } reward)
                continue;
            taken.Add(reward);
            Take(reward);
        }
        if (challenge is { Type: ChallengeType.Tutorial, HasClaimedAllTiers: true })
        {
            // The slot is cleared only while it still holds this challenge, so that another one
            // there is not thrown out.
            if (Model.GetActiveChallengeInSlot(challenge.SlotId) == challenge)
                Model.RemoveActiveChallengeFromSlot(challenge.SlotId);
            Model.FinishedTutorialChallenge = true;
        }
        if (taken.Count > 0)
            ShowChest(Sum(taken), challenge.ChallengeNameLoc, ChallengesUtils.RetrieveChestImage(challenge.UiChestDefId), thenReopen: false);
        Model.DispatchUpdated();
    }
}
