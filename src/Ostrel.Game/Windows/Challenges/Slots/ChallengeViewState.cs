namespace Ostrel.Game.Windows;

/// <summary>All the ways in which a slot of the challenges can look.</summary>
public enum ChallengeViewState
{
    None,
    TutorialNoProgress,
    TutorialInProgress,
    TutorialClaimable,
    PersonalNoProgress,
    PersonalInProgress,
    PersonalClaimable,
    PersonalAllClaimed,
    PersonalTutorialLocked,
    PersonalPlayerLevelLocked,
    PersonalPastLocked,
    PersonalFutureLocked,
    GroupOptInAvailable,
    GroupOptInNotAvailable,
    GroupNoProgress,
    GroupInProgress,
    GroupInProgressLoading,
    GroupTutorialLocked,
    GroupPlayerLevelLocked,
    GroupPastLocked,
    GroupFutureLocked,
    LeaderboardNotStarted,
    LeaderboardNoProgress,
    LeaderboardInProgress,
    LeaderboardFinished,
    Cooldown,

    /// <summary>The pause, while the result of the challenge before it is still to come.</summary>
    Rewarding,
}
