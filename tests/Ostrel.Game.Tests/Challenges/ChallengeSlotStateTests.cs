/*
 * Checks which state a challenge slot shows when several facts about it hold at once. Each row
 * names a kind of challenge and a few words; the test turns the words into times, points and flags
 * on the challenge and into the answers of a stub delegate, then asks the calculator for the
 * state. The record is put in the Personal slot whatever its kind, so the expected state follows
 * the challenge and not the slot.
 */
using Ostrel.Game.Windows;
using static Ostrel.Game.Windows.ChallengeViewState;

namespace Ostrel.Game.Tests;

public sealed class ChallengeSlotStateTests : ChallengeTest
{
    private const int Leaderboard = LeaderboardChallengeData.ReservedId;

    /// <summary>
    /// Rows with several facts fix which one wins. For a personal challenge a level too low beats
    /// an unfinished tutorial, which beats a start in the future, and a past end beats rewards
    /// already taken. The tutorial and the leaderboard pay no heed to the two requirements.
    /// </summary>
    [Theory]
    [InlineData(0, "", None)]
    [InlineData(Tutorial, "barred young future", TutorialNoProgress)]
    [InlineData(Tutorial, "points", TutorialInProgress)]
    [InlineData(Tutorial, "complete", TutorialClaimable)]
    [InlineData(Personal, "", PersonalNoProgress)]
    [InlineData(Personal, "points", PersonalInProgress)]
    [InlineData(Personal, "complete", PersonalClaimable)]
    [InlineData(Personal, "complete taken", PersonalAllClaimed)]
    [InlineData(Personal, "barred future", PersonalTutorialLocked)]
    [InlineData(Personal, "barred young future", PersonalPlayerLevelLocked)]
    [InlineData(Personal, "past complete taken", PersonalPastLocked)]
    [InlineData(Personal, "future points", PersonalFutureLocked)]
    [InlineData(Group, "outside", GroupOptInAvailable)]
    [InlineData(Group, "outside closed", GroupOptInNotAvailable)]
    [InlineData(Group, "closed", GroupNoProgress)]
    [InlineData(Group, "points", GroupInProgress)]
    [InlineData(Group, "points asking", GroupInProgressLoading)]
    [InlineData(Group, "barred past", GroupTutorialLocked)]
    [InlineData(Group, "barred young past", GroupPlayerLevelLocked)]
    [InlineData(Group, "past points", GroupPastLocked)]
    [InlineData(Group, "future outside", GroupFutureLocked)]
    [InlineData(Leaderboard, "future points", LeaderboardNotStarted)]
    [InlineData(Leaderboard, "barred young", LeaderboardNoProgress)]
    [InlineData(Leaderboard, "points", LeaderboardInProgress)]
    [InlineData(Leaderboard, "past", LeaderboardFinished)]
    [InlineData(Pause, "", Cooldown)]
    [InlineData(Pause, "watched", Rewarding)]
    public void ASlotLooksLikeTheFirstThingThatHolds(int kind, string facts, ChallengeViewState expected)
    {
        bool Is(string fact) => facts.Split(' ').Contains(fact);
        StartAtLevel(10);
        // Kind 0 has no definition, so no challenge comes of the record and the row checks an
        // empty slot.
        PushRuns(Run(7, kind, slot: Personal, rewards: Is("taken") ? string.Join(',', Reward(7, 1, true), Reward(7, 2, true), Reward(7, 3, true)) : ""));
        // The leaderboard is no record in the model, so its data is made here.
        var challenge = kind == Leaderboard ? new LeaderboardChallengeData() : Model.GetChallenge(7);
        if (challenge is not null)
        {
            (challenge.StartTime, challenge.EndTime, challenge.SleepTime) = (Now + (Is("future") ? 1 : 0), Now + (Is("past") ? 0 : 9), Is("closed") ? Now : 0);
            (challenge.Joined, challenge.PlayersUpdating) = (!Is("outside"), Is("asking"));
            // The last milestone is at 300, so 299 is the highest whole number that still counts
            // as progress. The times set above are just as tight: an end equal to Now is already
            // past.
            challenge.Points = Is("complete") ? 300 : Is("points") ? 299 : 0;
        }

        var window = new Answers(!Is("barred"), !Is("young"), Is("watched"));

        Assert.Equal(expected, ChallengeViewStateCalculator.CalculateSlotState(Model.GetSlot(Personal)!, challenge, window, Now));
    }

    /// <summary>
    /// Answers only the three questions the calculator may ask. The other members throw, so a call
    /// to one of them fails the test.
    /// </summary>
    private sealed record Answers(bool Prerequirements, bool Level, bool Watched) : IChallengesDelegate
    {
        public bool MeetsPrerequirements(IChallengeSlotData slot) => Prerequirements;

        public bool MeetsLevelRequirement(IChallengeSlotData slot) => Level;

        public bool IsWatchingForEnded(int slotId) => Watched;

        public void OpenSlot(IChallengeSlotData slot) => throw new NotSupportedException();

        public void OpenTutorialSlot() => throw new NotSupportedException();

        public ChallengeData? GetActiveChallengeInSlot(IChallengeSlotData slot) => throw new NotSupportedException();

        public bool HasNotification(int slotDefId) => throw new NotSupportedException();
    }
}
