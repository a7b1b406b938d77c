namespace Ostrel.Game.Commands;

/// <summary>Chooses the competition of the day, and takes its standings from the server's data. Without data it has none.</summary>
public sealed class LeaderBoardUpdateCommand(JsonView? data) : BaseCommand
{
    private static IEnumerable<LeaderBoardDefinition> Competitions => GameContext.Definitions.GetAll<LeaderBoardDefinition>(ObjectType.Leaderboard);

    /// <summary>The one that is shown, or else the next. Those of events that do not run are left out.</summary>
    public static LeaderBoardDefinition? FindLeaderBoardDefinition(int now)
    {
        var events = GameContext.EventsModel;
        var possible = Competitions.Where(board => board.EventId == 0 || events.IsActive(board.EventId)).ToList();
        return possible.Find(board => board.IsInShowTimePeriod(now, events.IsActive(board.EventId))) ?? NextOf(possible, now);
    }

    public static LeaderBoardDefinition? FindNearestFutureLeaderBoardDefinition(int now) => NextOf(Competitions, now);

    /// <summary>Asks the server for all rankings.</summary>
    public static void FetchNew()
    {
        Tasks.AddTask(new LeaderboardUpdateTask());
        ChallengeGetDataCommand.ForGroups().Execute();
    }

    protected override void Run()
    {
        var model = GameContext.LeaderBoard;
        List<LeaderBoardPlayerData> players = [];
        if (FindLeaderBoardDefinition(Now) is { } board)
        {
            model.SetCurrentLeaderBoard(board);
            if (data?.Object("item")?.Object($"{board.DefId}") is { } standings)
            {
                model.SetIsDone(standings.Flag("done"));
                model.SetEndTime(standings.Int("end_time"));
                players.AddRange((standings.Object("player")?.Array("item") ?? []).Select(entry => ReadPlayer(entry, board)));
                players.Sort(LeaderBoardPlayerData.SortPlayers);
            }
        }
        model.SetPlayers(players);
        model.DispatchChanged();
    }

    private static LeaderBoardDefinition? NextOf(IEnumerable<LeaderBoardDefinition> boards, int now) =>
        boards.Where(board => board.IsInFuturePeriod(now)).MinBy(static board => board.StartTime);

    /// <summary>An entry of the same competition is kept, because it knows of a claim before the server does.</summary>
    private static LeaderBoardPlayerData ReadPlayer(JsonView entry, LeaderBoardDefinition board)
    {
        var player = GameContext.LeaderBoard.GetPlayer(entry.Text("player_id")) is { } known && known.LeaderboardId == board.DefId
            ? known
            : new LeaderBoardPlayerData(board);
        player.UpdatePlayerData(entry);
        player.ItIsMe = player.Id == Player.Pid;
        if (player.ItIsMe)
            player.UpdatePlayerRewards(entry);
        return player;
    }
}
