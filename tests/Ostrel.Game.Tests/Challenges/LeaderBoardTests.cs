/*
 * Tests the order of the leaderboard, the claim of its prize and the watch on its end. Standings
 * reach the game through PushStandings, for board 1 only, and the tests then read the board, the
 * queued tasks or the recorded events. Where the end matters, the board's times are defined before
 * the game starts, because a push can later move the end.
 */
namespace Ostrel.Game.Tests;

public sealed class LeaderBoardTests : ChallengeTest
{
    private const int Day = SynchronizedTime.OneDayInSeconds;

    private static LeaderBoardModel Board => GameContext.LeaderBoard;

    /// <summary>
    /// The player's own result, with a prize of 7 gems. A confirmed_at of 0 says that the server
    /// knows of no claim.
    /// </summary>
    private static string Winner => $$"""{"player_id":"{{Pid}}","progress":5,"confirmed_at":0,"rewards":[{"type":"material","id":2,"amount":7}]}""";

    [Fact]
    public void ThoseWhoHaveFinishedLeadThenPlacesThenPointsThenWhoWasFirst()
    {
        StartAtLevel(10);
        PushStandings("""
            {"player_id":"f","progress":5,"placement":2,"progress_updated_at":2},{"player_id":"e","progress":5,"placement":2,"progress_updated_at":2},
            {"player_id":"g","progress":0,"placement":1,"finished_at":1},{"player_id":"d","progress":5,"placement":2,"progress_updated_at":1},
            {"player_id":"c","progress":9,"placement":2},{"player_id":"x","progress":1,"placement":1},
            {"player_id":"b","progress":9,"finished_at":8},{"player_id":"a","progress":1,"finished_at":7}
            """);
        // a and b have finished, a one second earlier, which outweighs b's points. x has place 1;
        // c leads place 2 by points, and d was earlier than e and f, who are equal in everything
        // and stand by their id. g has no points and comes last in spite of its place and finish.
        Assert.Equal("abxcdefg", string.Concat(Board.CurrentPlayers.Select(static player => player.Id)));

        // Of the three updates only the second counts: the first is for another board and the
        // third for a player not in the standings. With 50 points f passes x within place 1.
        Push("""{"leaderboard_player":{"leaderboard_id":2,"player_id":"e","progress":50,"placement":1}}""");
        Push("""{"leaderboard_player":{"leaderboard_id":1,"player_id":"f","progress":50,"placement":1}}""");
        Push("""{"leaderboard_player":{"leaderboard_id":1,"player_id":"stranger","progress":99}}""");
        Assert.Equal("abfxcdeg", string.Concat(Board.CurrentPlayers.Select(static player => player.Id)));
    }

    [Fact]
    public void APrizeIsNotOfferedAgainBeforeTheServerHasHeardOfItsClaim()
    {
        StartAtLevel(10);
        Wait(5);
        var gems = Amount(Material.Gem);
        PushStandings(Winner);
        var result = Board.GetFirstUnclaimedPlayerData()!;
        var prize = result.Rewards;

        new LeaderBoardClaimRewardsCommand(result).Execute();
        // The server repeats the result as unclaimed. The second claim must then do nothing, so
        // one task is queued and the gems rise by 7, not 14.
        PushStandings(Winner);
        new LeaderBoardClaimRewardsCommand(result).Execute();
        new CollectChestRewardCommand(prize).Execute();

        Assert.Equal((gems + 7, 1, null), (Amount(Material.Gem), Queued<LeaderBoardClaimConfirmTask>().LeaderboardId, Board.GetFirstUnclaimedPlayerData()));
    }

    [Fact]
    public void APrizeIsLeftToTheServerFromTheSecondInWhichItsResultIsTakenDown()
    {
        // The result is on show until 20 seconds from now, and that second itself is already too
        // late for a claim.
        Define(ObjectType.Leaderboard, $$"""{"def_id":1,"start_time":{{Now}},"end_time":{{Now + 10}},"end_show_time":{{Now + 20}}}""");
        StartAtLevel(10);
        var gems = Amount(Material.Gem);
        PushStandings(Winner);
        var result = Board.GetFirstUnclaimedPlayerData()!;

        // An answer sets the clock, and the watcher has not woken yet.
        Time.UpdateTimestamp(Now + 20);
        new LeaderBoardClaimRewardsCommand(result).Execute();

        // Nothing is paid, and the result still counts as unclaimed.
        Assert.Equal((gems, result), (Amount(Material.Gem), Board.GetFirstUnclaimedPlayerData()));
    }

    [Fact]
    public void AnEndFarAheadIsReportedWhenItComesAlsoAfterItWasMoved()
    {
        // Board 1 is defined to end on day 8 and to be shown until day 12, when board 2 starts.
        // Boards 3 and 4 have no times and must not be picked.
        Define(ObjectType.Leaderboard, $$"""
            {"def_id":1,"start_time":{{Now}},"end_time":{{Now + 8 * Day}},"end_show_time":{{Now + 12 * Day}}},
            {"def_id":2,"start_time":{{Now + 12 * Day}},"end_time":{{Now + 13 * Day}}},{"def_id":3},{"def_id":4}
            """);
        StartAtLevel(10);
        // Moves the end from day 8 to day 10, so a watch set for the old end would report two days
        // too soon.
        PushStandings("", endTime: Now + 10 * Day);
        var expired = Record(Board, LeaderBoardModelEvent.Expired);

        var days = new List<string>();
        for (var day = 1; day <= 12; day++)
        {
            PassSeconds(Day);
            // Leaping a day is followed by one ordinary second, in which the watcher can act. The
            // actions are noted and then cleared in each round, so each one carries the day on
            // which it was sent.
            Wait(1);
            days.AddRange(Actions.Where(static action => action.Contains("leaderboard", StringComparison.Ordinal)).Select(action => $"{day} {action}"));
            ForgetTasks();
        }

        Assert.Equal(["10 leaderboard_finish", "12 update_leaderboard"], days);
        Assert.Equal((1, 2), (expired.Count, Board.LeaderBoardId));
    }

    /// <summary>
    /// An endTime of 0 leaves the end as the definition has it.
    /// </summary>
    private static void PushStandings(string players, int endTime = 0) =>
        Push($$$$$"""{"leaderboard":{"item":{"1":{"end_time":{{{{{endTime}}}}},"player":{"item":[{{{{{players}}}}}]} } } } }""");
}
