/*
 * Plays the challenges through their windows, from the lesson at level 7 to the rewards that wait
 * after a month away. A test builds a city, often with the first challenge already done, sails for
 * stone to earn points, then moves the clock to a moment reckoned from the model's own end times.
 * InSlot reads the model while Card and Open work the windows, so that what is shown can be held
 * against what is stored. Several tests kill the game around a reward and compare the coins, which
 * shows whether it was paid twice or lost.
 */
namespace Ostrel.Tests;

public sealed class ChallengeStories : ChallengeStory
{
    private const int OpenLesson = 50, SelectLesson = 51, DetailLesson = 52, LastLesson = 53;

    [Fact]
    public void AtLevelSevenThePilotShowsTheChallenges()
    {
        using var player = Play(City.AtLevel(6).WithLessons(OpenLesson, SelectLesson, DetailLesson, LastLesson));
        player.Wait(seconds: 3);
        Assert.Equal((0, false), (player.Lesson, player.Sees("btnChallenges")));

        // Adds just the experience that is missing, so that he reaches level 7 and the level-up
        // window starts the lessons.
        GameContext.PlayerModel.UpdateXp(GameContext.PlayerModel.XpNext - player.Xp);
        player.WaitFor(() => player.Sees(UIView.LevelUp));
        player.Learn(LastLesson, pictures: "challenge-lesson");

        Assert.All([OpenLesson, SelectLesson, DetailLesson], lesson => Assert.True(player.HasLearnt(lesson)));
        player.Wait(seconds: 1);
        player.In(UIView.Challenges).Press("btnInfo");
        player.In(UIView.Challenges).Press("btnBack");
        // The personal challenge stays without a detail button here; it gets one when the first
        // challenge is done, as the next story shows.
        Assert.False(Card(player, ChallengeType.Personal).Sees("btnDetail"));
    }

    [Fact]
    public void TheFirstChallengePaysEachMilestoneOnceAndOpensTheOthers()
    {
        using var player = Play(Harbour(8));
        Sail(player, 3);
        Assert.True(player.Sees("grpAlertChallenges"));
        // These voyages count for the first challenge alone: the personal one must still have no
        // points.
        Assert.Equal(0, InSlot(ChallengeType.Personal).Points);

        // One that waits for the first challenge leads to it.
        player.Press("btnChallenges");
        Card(player, ChallengeType.Personal).Press("btnLocked");
        player.WaitForServer();
        var detail = player.In(UIView.ChallengePersonalDetail);
        player.Picture("first-challenge");
        Assert.Equal(InSlot(ChallengeType.Tutorial).Milestones[0].RewardAmount, EmptyTheChest(player, detail.Row("lstTiers", 0), "btnClaim"));
        // A kill straight after the chest proves that the claim was saved; otherwise the alert
        // would be back.
        player.KillAndStartAgain();
        Assert.False(player.Sees("grpAlertChallenges"));

        // With the three voyages before, this makes 11, enough for the milestones that are left.
        Sail(player, 8);
        var gems = player.Amount(Material.Gem);
        player.Press("btnChallenges");
        player.Picture("first-challenge-done");
        Card(player, ChallengeType.Tutorial).Press("btnOpen");
        // The remaining chest brings no coins, only the five gems checked next, hence the 0.
        Assert.Equal(0, EmptyTheChest(player, detail, "btnClaimAll"));
        Assert.Equal(gems + 5, player.Amount(Material.Gem));
        detail.Press("btnBack");
        player.WaitForServer();
        player.Picture("after-first-challenge");

        Assert.Equal(3, player.In(UIView.Challenges).Items("lstSlots").Count);
        Assert.True(Card(player, ChallengeType.Personal).Sees("btnDetail"));
        // The city is at level 8, one short of what this challenge asks, so both the card and the
        // hint must name level 9.
        Assert.Equal(player.Says("TASK_LEVEL", 9), Card(player, ChallengeType.Everyone).TextOf("lblInfo"));
        Card(player, ChallengeType.Everyone).Press("btnLocked");
        Assert.Equal(player.Says("LOCK_LEVEL", 9), player.In(UIView.TextHint).TextOf("lblText"));
    }

    [Fact]
    public void WhoeverComesTooLateForTheNeighboursStillSeesTheirPrizes()
    {
        using var player = Play(Harbour(12).AfterFirstChallenge());
        // Comes back one minute after the group's SleepTime. The window still opens then, but
        // joining is no longer possible.
        player.QuitAndStartAgain(after: TimeSpan.FromSeconds(InSlot(ChallengeType.Everyone).SleepTime - GameContext.SynchronizedTime.Timestamp + 60));
        player.Press("btnChallenges");
        player.Picture("challenges-too-late");

        Card(player, ChallengeType.Everyone).Press("btnOpen");
        player.WaitForServer();

        player.Picture("group-too-late");
        Assert.False(player.In(UIView.ChallengeGroupDetail).CanPress("btnFreeOptIn"));
    }

    [Fact]
    public void ThePrizeOfARaceIsHadOnceAlsoWhenTheGameEndsBeforeItsChest()
    {
        using var player = Play(Harbour(12).AfterFirstChallenge());
        Sail(player, 1, stone: 20);
        // Returns two minutes before the race ends, so that the end comes while the window is
        // open; the wait of 130 seconds below covers it.
        player.QuitAndStartAgain(after: TimeSpan.FromSeconds(GameContext.LeaderBoard.EndTime - GameContext.SynchronizedTime.Timestamp - 120));
        player.CloseWindows();
        Open(player, ChallengeType.Leaderboard);
        player.WaitFor(() => player.Sees(UIView.LeaderboardFinished), seconds: 130);
        // Coins and prize are read after the race has ended but before the kill, as the final sum
        // is reckoned from both.
        var (coins, prize) = (player.Amount(Material.Coin), GameContext.LeaderBoard.CurrentPlayers.Single(static entry => entry.ItIsMe).Rewards);
        // Gives the game time to save the prize; a kill at once would lose the last moment.
        player.Wait(seconds: 1.1);

        player.KillAndStartAgain();
        player.TakePresents();
        player.Wait(seconds: 1.1);
        // The second start must not offer the present again, and the coins must have grown by one
        // prize exactly.
        player.KillAndStartAgain();

        Assert.False(player.Sees(UIView.PushItem));
        Assert.Equal(coins + prize.Single(static reward => reward.DefId == Material.Coin).Amount, player.Amount(Material.Coin));
    }

    [Fact]
    public void AWeekOfChallenges()
    {
        using var player = Play(Harbour(12).AfterFirstChallenge());
        // Both windows are still closed here. The parts only say where to look, and are used once
        // each window is open.
        var (group, ranking) = (player.In(UIView.ChallengeGroupDetail), player.In(UIView.Leaderboard));

        // He joins the neighbours, and sails until the first milestone of the day.
        Open(player, ChallengeType.Everyone);
        group.Press("btnFreeOptIn");
        player.In(UIView.ChallengeOptInMessage).Press("btnOk");
        player.WaitForServer();
        player.Picture("group-joined");
        Assert.False(group.Control("grpPlayer").Sees("btnReward"), "Nobody wins a chest without a point.");
        player.Escape();
        Assert.True(player.Sees(UIView.Challenges));
        player.Escape();
        Sail(player, 11, stone: 20);
        player.Press("btnChallenges");
        player.Picture("challenges-running");
        Card(player, ChallengeType.Everyone).Press("btnDetail");
        player.WaitForServer();
        // Eleven voyages bring 110 points, which is 10 for each.
        Assert.Equal((110, 20), (InSlot(ChallengeType.Everyone).Points, InSlot(ChallengeType.Everyone).Players.Count));
        group.Control("grpPlayer").Press("btnReward");
        player.Picture("group-ranking");
        Assert.True(group.Sees("nvTooltip"));
        group.Press("btnBack");

        // The day ends under his eyes, with the milestone not taken.
        Card(player, ChallengeType.Personal).Press("btnDetail");
        // Kept from before the end, because its milestone is read afterwards, when the card
        // already shows the pause.
        var day = InSlot(ChallengeType.Personal);
        player.Wait(seconds: day.EndTime - GameContext.SynchronizedTime.Timestamp + 5);
        Assert.Equal(day.Milestones[0].RewardAmount, EmptyTheChest(player, player.In(UIView.ChallengePersonalRewardsMessage), "btnOk"));
        Assert.Equal(player.Says("CHL_PAUSE"), Card(player, ChallengeType.Personal).TextOf("lblName"));
        player.Picture("challenges-pause");
        // The pause is over within 1.01 hours, and the card bears its usual name again.
        player.Wait(hours: 1.01);
        Assert.Equal(player.Says("CHL_PERSONAL"), Card(player, ChallengeType.Personal).TextOf("lblName"));

        // So does the leaderboard.
        player.QuitAndStartAgain(after: TimeSpan.FromSeconds(GameContext.LeaderBoard.EndTime - GameContext.SynchronizedTime.Timestamp - 120));
        player.CloseWindows();
        Open(player, ChallengeType.Leaderboard);
        ranking.Press("btnLeaderboard");
        // Rank holds the score here and not a place: 11 voyages of 20 stone make 220, in the week
        // that counts stone.
        var own = ranking.Row<LeaderBoardPlayerData>("lstLeaderboard", static entry => entry is { ItIsMe: true, Rank: 220 });
        own.Press("btnReward");
        player.Picture("leaderboard-ranking");
        Assert.True(ranking.Sees("nvTooltip"));
        player.Wait(seconds: 0.3);
        // A second press on the same button hides the tooltip that the first one opened.
        own.Press("btnReward");
        player.Wait(seconds: 0.1);
        Assert.False(ranking.Sees("nvTooltip"));
        var coins = player.Amount(Material.Coin);
        player.WaitFor(() => player.Sees(UIView.LeaderboardFinished), seconds: 130);
        player.Wait(seconds: 1);
        player.In(UIView.LeaderboardFinished).Press("btnOk");
        player.Wait(seconds: 2);
        // The main display must still show the old coins two seconds after the result is closed;
        // the sum may grow only when he collects.
        Assert.Equal(Utils.FormatNumber(coins), player.In(UIView.MainHud).TextOf("lblCoin"));
        player.In(UIView.LeaderboardRewards).Press("btnCollect");
        Assert.True(player.Amount(Material.Coin) > coins);
        player.WaitForCounters();
        ranking.Press("btnBack");
        player.Picture("challenges-leaderboard-over");

        // The group's chest waits for him, and nothing else does.
        player.KillAndStartAgain(after: TimeSpan.FromDays(3));
        player.WaitForServer();
        Assert.False(player.Sees(UIView.PushItem));
        player.CloseWindows();
        player.Press("btnChallenges");
        Assert.True(EmptyTheChest(player, player.In(UIView.ChallengeGroupRewardsMessage), "btnOk") > 0);
        Assert.True(player.Sees(UIView.Challenges));
        player.KillAndStartAgain();
        Assert.False(player.Sees("grpAlertChallenges"));
    }

    [Fact]
    public void AfterAMonthAwayEveryRewardComesOnce()
    {
        using var player = Play(Harbour(12).AfterFirstChallenge());
        Sail(player, 10);
        var (coins, milestone) = (player.Amount(Material.Coin), InSlot(ChallengeType.Personal).Milestones[0].RewardAmount);
        // Expects the prize of place 20. Single also demands that exactly one of its rewards fits
        // his level.
        var prize = GameContext.LeaderBoard.GetRewardsByPlacement(20)!.Single(reward => reward.FitsLevel(player.Level)).Amount;

        player.QuitAndStartAgain(after: TimeSpan.FromDays(31));
        player.WaitForServer();
        player.CloseWindows();
        // Only the leaderboard's prize has arrived by now. The milestone's chest comes when he
        // opens the challenges.
        Assert.Equal(coins + prize, player.Amount(Material.Coin));

        // The game dies while the chest is open.
        player.Press("btnChallenges");
        // Escape on the message about the rewards does not refuse them: it opens the chest.
        player.Escape();
        Assert.True(player.Sees(UIView.ChestRewardOpened));
        player.Wait(seconds: 1.5);
        player.KillAndStartAgain();
        player.WaitForServer();
        player.CloseWindows();
        player.Press("btnChallenges");

        Assert.True(player.Sees(UIView.Challenges));
        // The milestone counts once although btnCollect was never pressed, so it was paid before
        // the kill, and the restart leads straight to the challenges.
        Assert.Equal(coins + prize + milestone, player.Amount(Material.Coin));
    }

    [Fact]
    public void WithoutChallengesTheLeaderboardHasAButtonOfItsOwn()
    {
        // The game starts at half past midnight on day 8, before the race; 31 minutes later, at
        // 1:01, it is running.
        using var player = Play(City.AtLevel(9).OnDay(8, hour: 0.5).WithFeature("challenges", isOn: false));
        var ranking = player.In(UIView.Leaderboard);
        player.Picture("competition-button");
        player.Press("btnCompetition");
        Assert.Contains("NOT_STARTED", ranking.States);
        Assert.False(ranking.Sees("btnBack"));
        player.Wait(minutes: 31);
        Assert.Contains("STARTED", ranking.States);

        // He has only looked on.
        player.QuitAndStartAgain(after: TimeSpan.FromDays(6.9));
        player.CloseWindows();
        Assert.True(player.Sees("grpInfoCompetition"));
        player.Press("btnCompetition");
        Assert.Contains("NO_REWARD", player.In(UIView.LeaderboardFinished).States);
        player.Escape();
        Assert.Contains("FINISHED", ranking.States);
        Assert.Equal("LEADERBOARD", ranking.State);

        // Two hours later, past midnight, the next race with 20 players has replaced the old one
        // and the window has closed by itself.
        player.Wait(hours: 2);
        Assert.False(player.Sees(UIView.Leaderboard));
        Assert.Equal((3, 20), (GameContext.LeaderBoard.LeaderBoardId, GameContext.LeaderBoard.CurrentPlayers.Count));
    }
}
