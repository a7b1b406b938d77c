/*
 * Tests how the challenges model takes in server records, picks one per slot, and keeps track of
 * claims and late rewards. The constructor starts the game at level 10; tests then push records
 * made by Run, let time pass with Wait, and read the model or count the queued tasks. Pushing a
 * record again under the same number updates that challenge, which is how the tests play a later
 * or an outdated answer.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Game.Tests;

public sealed class ChallengesTests : ChallengeTest
{
    public ChallengesTests() => StartAtLevel(10);

    private static int? Shown(int slot) => Model.GetActiveChallengeInSlot(slot)?.IncrementedId;

    /// <summary>
    /// The percentage is that of the second milestone, which runs from 100 to 200. At 100.5 the way
    /// covered is half a percent and shows as 1. Points on a milestone count it as reached, and
    /// past the last one both bounds stay at 300.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 0, 0)]
    [InlineData(100, 200, 100, 0)]
    [InlineData(100.5, 200, 100, 1)]
    [InlineData(150, 200, 100, 50)]
    [InlineData(350, 300, 300, 100)]
    public void PointsLieBetweenTwoMilestones(double points, int next, int previous, int percentOfTheSecond)
    {
        PushRuns(Run(1, Personal));
        var challenge = Model.GetChallenge(1)!;
        challenge.Points = points;

        Assert.Equal((next, previous), (challenge.CurrentMilestoneRequiredPoints, challenge.PrevMilestoneRequiredPoints));
        Assert.Equal(percentOfTheSecond, ChallengePersonalRenderer.GetMilestoneRelativePointsInPercents(challenge, challenge.Milestones[1]));
    }

    /// <summary>
    /// An ended record gives way even to one that has not begun, and a joined one beats one not
    /// joined although it starts only in 50 seconds. If neither is joined, the one already running
    /// beats the one to come. With nothing to choose between them, or with both joined and running,
    /// the first stays.
    /// </summary>
    [Theory]
    [InlineData(true, -20, 0, false, 50, 1000, 2)]
    [InlineData(true, -10, 1000, true, -20, 1000, 1)]
    [InlineData(false, -10, 1000, true, 50, 1000, 2)]
    [InlineData(false, -10, 1000, true, -20, 0, 1)]
    [InlineData(false, 50, 1000, false, -10, 1000, 2)]
    [InlineData(false, -10, 1000, false, -10, 1000, 1)]
    public void ASlotPrefersWhatRunsThenWhatIsJoinedThenWhatComesFirst(bool aJoined, int aStart, int aEnd, bool bJoined, int bStart, int bEnd, int shown)
    {
        var replacements = Record(Model, ChallengesModelEvent.Replaced);

        PushRuns(Run(1, Personal, aStart, aEnd, aJoined), Run(2, Personal, bStart, bEnd, bJoined));

        // Record 1 is taken in first, so a replacement is reported exactly when 2 wins: shown - 1
        // is 0 or 1.
        Assert.Equal((shown, shown - 1), (Shown(Personal), replacements.Count));
    }

    [Fact]
    public void WhatIsNotForThePlayerIsLeftOut()
    {
        // At level 13 bracket 1 no longer fits, which rules out record 3, as it is not joined
        // either. At level 10 such records are accepted.
        RiseTo(13);
        // Left out in turn for an unknown definition, an unknown slot, the wrong bracket and
        // missing fields. Record 5 below falls away because the tutorial is already finished.
        PushRuns(Run(1, kind: 99, slot: Personal), Run(2, Personal, slot: 99), Run(3, Personal, joined: false, bracket: 1), """{"incremented_id":4}""");
        Push($$$"""{"challenge_system":{"finished_tutorial_challenge":true,"challenges":[{{{Run(5, Tutorial)}}}]}}""");

        Assert.All([1, 2, 3, 4, 5], static id => Assert.Null(Model.GetChallenge(id)));
    }

    [Fact]
    public void SlotsStandInTheirOrderAndAPauseIsNoNews()
    {
        Wait(5);
        Push("""{"leaderboard":{}}""");
        PushRuns(Run(1, Pause, slot: Group, joined: false), Run(2, Personal), Run(3, Tutorial));

        // The slot with -1 is that of the leaderboard pushed above. The order is that of the slots
        // and not of the records, which came in reverse.
        Assert.Equal([Tutorial, -1, Personal, Group], Model.GetActiveSlotsWithChallenges().Select(static slot => slot.DefId));
        Assert.Equal((true, false), (Model.HasChangedSlot(Personal), Model.HasChangedSlot(Group)));
    }

    [Fact]
    public void AClaimOnItsWayIsNotUndoneByAnOlderAnswer()
    {
        var rewards = $"{Reward(1, 1)},{Reward(1, 2, taken: true)},{Reward(1, 3)}";
        PushRuns(Run(1, Personal, points: 300, rewards: rewards));

        // Claims 1 and 3 at once, as 2 is already taken.
        ChallengeClaimMilestoneRewards.ClaimAll(1);
        // The server still calls both untaken. The claims on their way must outlast this, or the
        // next line would send 3 a second time and the end of the challenge would turn them into
        // late rewards.
        PushRuns(Run(1, Personal, points: 300, rewards: rewards));
        ChallengeClaimMilestoneRewards.ClaimSingle(1, 3);
        PushRuns(Run(1, Personal, end: 0, points: 300, rewards: rewards));

        Assert.Equal([1, 3], Tasks.OfType<ClaimMilestoneRewards>().Select(static claim => claim.MilestoneId));
        Assert.Equal((true, false), (Model.GetChallenge(1)!.HasClaimedAllTiers, Model.HasAnyLateReward));
    }

    [Fact]
    public void AMilestoneThatIsClaimedAfterTheEndIsNoLateRewardAnyMore()
    {
        PushRuns(Run(1, Personal, points: 100, rewards: Reward(1, 1)));
        // The same record, now ended, with its reward still unclaimed: that makes it a late
        // reward.
        PushRuns(Run(1, Personal, end: 0, points: 100, rewards: Reward(1, 1)));
        Assert.True(Model.HasAnyLateReward);

        ChallengeClaimMilestoneRewards.ClaimSingle(1, 1);
        // Finds nothing left to claim, so the single task is the one from the line before.
        new ChallengeClaimPersonalLateRewardsCommand().Execute();

        Assert.Single(Tasks.OfType<ClaimMilestoneRewards>());
    }

    [Fact]
    public void TheWatcherMovesOnAndAsksUntilThereIsSomethingNew()
    {
        // Whoever listens may ask for the slots again.
        Model.AddEventListener(ChallengesModelEvent.Updated, static _ => Model.GetActiveSlotsWithChallenges());
        PushRuns(Run(1, Personal, end: 20), Run(2, Pause, 20, 60, joined: false, slot: Personal), Run(3, Group, end: 20, joined: false), Run(4, Group, 500, joined: false));

        Wait(21);
        Assert.Equal((2, 4), (Shown(Personal), Shown(Group)));
        Assert.Single(Tasks.OfType<ChallengesRefreshTask>());

        // The pause is over after about 40 seconds, which brings one request, and two further
        // spells of 16 seconds bring one each. With the first that makes 1 + 1 + 2 = 4.
        Wait(40 + 2 * 16);
        Assert.Equal(4, Tasks.OfType<ChallengesRefreshTask>().Count());
    }

    [Fact]
    public void TheResultOfAGroupIsAskedForUntilItHasCome()
    {
        PushRuns(Run(1, Group, end: 20, points: 5));
        Wait(20);
        Assert.Empty(Tasks.OfType<ChallengeCheckEndedTask>());

        PushRuns(Run(1, Group, end: 0, points: 5, rewards: Reward(1, 1, from: "everyone")));
        Wait(601);
        // The bounds leave the interval open: the question must be repeated, but on average no
        // more than about once in five seconds.
        Assert.InRange(Tasks.OfType<ChallengeCheckEndedTask>().Count(), 2, 120);
        Assert.False(Model.HasAnyLateReward);

        ForgetTasks();
        var result = Run(1, Group, end: 0, points: 5, rewards: Reward(1, 1, from: "everyone"), settled: true);
        // Sent twice to show that the reward is not listed twice. The settled flag is what ends
        // the asking and turns the reward into a late one.
        PushRuns(result, result);
        Wait(301);
        Assert.Empty(Tasks.OfType<ChallengeCheckEndedTask>());
        Assert.Single(Model.GetLateRewards(ChallengeType.Everyone));
    }

    [Fact]
    public void ARankingIsAskedForOnceAMinuteAtMost()
    {
        // The second row shows that no new request goes out while one is unanswered, even after 61
        // seconds. Once answered, 60 seconds are still too soon and 61 are enough.
        foreach (var (seconds, answered, asked) in new[] { (0, false, 1), (61, false, 1), (0, true, 2), (60, true, 2), (1, false, 3) })
        {
            Wait(seconds);
            // The first row has no challenge yet, so one is pushed to have something to ask about.
            if (answered || Shown(Group) is null)
                PushRuns(Run(1, Group));
            ChallengeGetDataCommand.ForGroups().Execute();
            Assert.Equal(asked, Tasks.OfType<ChallengeGetDataTask>().Count());
        }
    }
}
