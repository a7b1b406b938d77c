namespace Ostrel.Game.Commands;

/// <summary>Takes the news of one entry of the standings. It adds none.</summary>
public sealed class LeaderBoardUpdatePlayerCommand(JsonView data) : BaseCommand
{
    protected override void Run()
    {
        var model = GameContext.LeaderBoard;
        if (!data.Has("leaderboard_id") || data.Int("leaderboard_id") != model.LeaderBoardId)
            return;
        var player = model.GetPlayer(data.Text("player_id"));
        player?.UpdatePlayerData(data);
        player?.UpdatePlayerRewards(data);
        model.CurrentPlayers.Sort(LeaderBoardPlayerData.SortPlayers);
        model.DispatchChanged();
    }
}
