/*
 * Reduces a slot and its challenge to one ChallengeViewState, which decides the card's look and
 * text. It keeps no state of its own: the answer rests on the challenge, the given time and what
 * the window says of level, prerequisites and ended challenges. No challenge, or a type not
 * listed, gives None.
 */
using static Ostrel.Game.Windows.ChallengeViewState;

namespace Ostrel.Game.Windows;

/// <summary>
/// The order of the tests carries meaning. A personal challenge that is in the future and above the
/// player's level is PersonalPlayerLevelLocked, since locks are asked before dates. Claimed tiers
/// are asked before points, or a finished challenge would look claimable. The claimable states
/// compare with the last milestone: if that needs 500, 499 points are still in progress and 500 are
/// claimable.
/// </summary>
public static class ChallengeViewStateCalculator
{
    /// <summary>For each kind of challenge the first line that holds decides.</summary>
    public static ChallengeViewState CalculateSlotState(IChallengeSlotData slot, ChallengeData? challenge, IChallengesDelegate window, int now) => challenge?.Type switch
    {
        ChallengeType.Tutorial =>
            challenge.Points == 0 ? TutorialNoProgress
            : challenge.Points >= challenge.LastMilestoneRequiredPoints ? TutorialClaimable
            : TutorialInProgress,
        ChallengeType.Personal =>
            !window.MeetsLevelRequirement(slot) ? PersonalPlayerLevelLocked
            : !window.MeetsPrerequirements(slot) ? PersonalTutorialLocked
            : challenge.IsInFuture(now) ? PersonalFutureLocked
            : challenge.IsInPast(now) ? PersonalPastLocked
            : challenge.HasClaimedAllTiers ? PersonalAllClaimed
            : challenge.Points == 0 ? PersonalNoProgress
            : challenge.Points >= challenge.LastMilestoneRequiredPoints ? PersonalClaimable
            : PersonalInProgress,
        ChallengeType.Everyone =>
            !window.MeetsLevelRequirement(slot) ? GroupPlayerLevelLocked
            : !window.MeetsPrerequirements(slot) ? GroupTutorialLocked
            : challenge.IsInFuture(now) ? GroupFutureLocked
            : challenge.IsInPast(now) ? GroupPastLocked
            : challenge.JoinAvailable(now) ? GroupOptInAvailable
            : !challenge.Joined ? GroupOptInNotAvailable
            : challenge.PlayersUpdating ? GroupInProgressLoading
            : challenge.Points == 0 ? GroupNoProgress
            : GroupInProgress,
        ChallengeType.Cooldown => window.IsWatchingForEnded(slot.DefId) ? Rewarding : Cooldown,
        ChallengeType.Leaderboard =>
            challenge.IsInFuture(now) ? LeaderboardNotStarted
            : challenge.IsInPast(now) ? LeaderboardFinished
            : challenge.Points == 0 ? LeaderboardNoProgress
            : LeaderboardInProgress,
        _ => None,
    };
}
