/*
 * Translates a ChallengeViewState into the named states of the card's layout. Of picks a record in
 * which only the families that differ from an open slot are set, and Apply sends all of them to
 * the view. ChallengeSlotRenderer also asks the record which time its countdown should run to.
 */
using static Ostrel.Game.Windows.ChallengeViewState;

namespace Ostrel.Game.Windows;

/// <summary>The states of a slot's layout, one of each family. The defaults are those of a slot that is open and shows nothing.</summary>
internal sealed record SlotLook(
    string Availability = "ENABLED", string Tutorial = "TUTORIAL_UNLOCKED", string Level = "PLAYERLEVEL_UNLOCKED", string Schedule = "FUTURE_UNLOCKED",
    string Limit = "TIMELIMIT_ENDS_IN", string Progress = "PROGRESS_OFF", string NoProgress = "NO_PROGRESS_OFF", string Leaderboard = "LEADERBOARD_OFF",
    string AllClaimed = "ALL_CLAIMED_OFF", string OptIn = "OPT_IN_ENABLED")
{
    /// <summary>
    /// Shared with ChallengeSlotRenderer, which uses it to find the text and to tell why a click
    /// was refused.
    /// </summary>
    public const string LevelLocked = "PLAYERLEVEL_LOCKED";

    private const string Locked = "LOCKED";
    private const string NoLimit = "TIMELIMIT_OFF";
    private const string StartsIn = "TIMELIMIT_STARTS_IN";

    /// <summary>
    /// Looks at the chosen limit, not at what Apply sends, so it does not depend on whether the
    /// challenge is time limited.
    /// </summary>
    public bool CountsToStart => Limit == StartsIn;

    /// <summary>
    /// The tutorial states borrow the personal looks and drop the time limit. PersonalFutureLocked,
    /// for example, gives LOCKED, FUTURE_LOCKED and TIMELIMIT_STARTS_IN, with the defaults for the
    /// other seven families. None falls to the last arm: locked, with no limit.
    /// </summary>
    public static SlotLook Of(ChallengeViewState state) => state switch
    {
        TutorialNoProgress => Of(PersonalNoProgress) with { Limit = NoLimit },
        TutorialInProgress => Of(PersonalInProgress) with { Limit = NoLimit },
        TutorialClaimable => Of(PersonalClaimable) with { Limit = NoLimit },
        PersonalNoProgress or GroupNoProgress => new(NoProgress: "NO_PROGRESS_ON"),
        GroupOptInAvailable => new(OptIn: "OPT_IN_WANTED"),
        PersonalInProgress => new(Progress: "PROGRESS_ON"),
        PersonalClaimable => new(Progress: "PROGRESS_CLAIMABLE"),
        PersonalAllClaimed => new(AllClaimed: "ALL_CLAIMED_ON"),
        PersonalTutorialLocked or GroupTutorialLocked => new(Locked, Tutorial: "TUTORIAL_LOCKED"),
        PersonalPlayerLevelLocked or GroupPlayerLevelLocked => new(Locked, Level: LevelLocked),
        PersonalPastLocked or GroupPastLocked => new(Locked, Progress: "PROGRESS_LOADING"),
        PersonalFutureLocked or GroupFutureLocked => new(Locked, Schedule: "FUTURE_LOCKED", Limit: StartsIn),
        GroupOptInNotAvailable => new(Locked, Limit: "TIMELIMIT_RESETS_IN", OptIn: "OPT_IN_DISABLED"),
        GroupInProgress => new(Progress: "PROGRESS_RANK"),
        GroupInProgressLoading => new(Progress: "PROGRESS_LOADING"),
        LeaderboardNotStarted => new(Limit: StartsIn, Leaderboard: "LEADERBOARD_NOT_STARTED"),
        LeaderboardNoProgress => new(Leaderboard: "LEADERBOARD_NO_PROGRESS"),
        LeaderboardInProgress => new(Leaderboard: "LEADERBOARD_IN_PROGRESS"),
        LeaderboardFinished => new(Limit: "TIMELIMIT_FINISHED", Leaderboard: "LEADERBOARD_FINISHED"),
        Cooldown => new(Locked, Schedule: "FUTURE_COOLDOWN"),
        Rewarding => new(Locked, Schedule: "FUTURE_REWARDING"),
        _ => new(Locked, Limit: NoLimit),
    };

    /// <summary>
    /// Sends the defaults too, because a card is drawn again and again: when PROGRESS_ON gives way
    /// to PersonalAllClaimed, PROGRESS_OFF must be sent to end it. A challenge without a time limit
    /// gets TIMELIMIT_OFF whatever Limit says.
    /// </summary>
    public void Apply(IView view, bool isTimeLimited)
    {
        foreach (var state in (ReadOnlySpan<string>)[Availability, Tutorial, Level, Schedule, isTimeLimited ? Limit : NoLimit, Progress, NoProgress, Leaderboard, AllClaimed, OptIn])
            view.CurrentState = state;
    }
}
