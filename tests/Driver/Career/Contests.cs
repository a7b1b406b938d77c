/*
 * Joins challenges and collects winnings by running the game's own commands. Attend goes through
 * active challenges, late rewards and the leaderboard, and adds up what succeeded; its Count calls
 * are what carry out the deeds. TakePart handles one active challenge, and Claim runs the claim
 * commands for challenges.
 */
namespace Ostrel.Tests;

/// <summary>Challenges and the weekly competition in a career: he joins all, goes out of his way for none, and takes what he wins.</summary>
internal sealed class Contests(GamePlayer player)
{
    private static ChallengesModel Challenges => GameContext.Challenges;

    /// <returns>The number of things done.</returns>
    public int Attend() =>
        Challenges.GetActiveSlotsWithChallenges().Select(static slot => Challenges.GetActiveChallengeInSlot(slot.DefId)).OfType<ChallengeData>().ToList().Count(TakePart)
        + Challenges.GetLateRewards(ChallengeType.Everyone).Count(reward => Claim(new ChallengeClaimGroupRewardsCommand(reward)))
        + (Challenges.HasLateReward(ChallengeType.Personal) && Claim(new ChallengeClaimPersonalLateRewardsCommand()) ? 1 : 0)
        + (GameContext.LeaderBoard.GetFirstUnclaimedPlayerData() is { } result && new LeaderBoardClaimRewardsCommand(result).Do() && new CollectChestRewardCommand(result.Rewards).Do() ? 1 : 0);

    /// <summary>
    /// A shared challenge is joined while that is possible. Any other yields its first claimable
    /// milestone, one for each call, so further ones wait for the next Attend.
    /// </summary>
    private bool TakePart(ChallengeData challenge) =>
        challenge.Type == ChallengeType.Everyone
            ? challenge.JoinAvailable(Moves.Now) && new ChallengeOptInCommand(challenge.IncrementedId).Do()
            : challenge.Milestones.FirstOrDefault(static milestone => milestone.IsClaimable) is { } reached
                && Claim(new ChallengeClaimMilestoneRewards(challenge.IncrementedId, [reached.Id]));

    private bool Claim(ChallengeClaimCommand claim)
    {
        claim.Execute();
        // Windows are closed after each claim, before the next deed.
        player.CloseWindows();
        return true;
    }
}
