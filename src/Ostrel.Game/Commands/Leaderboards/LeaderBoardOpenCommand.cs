namespace Ostrel.Game.Commands;

/// <summary>The one way to the competition. A result that waits for the player comes first.</summary>
public sealed class LeaderBoardOpenCommand(bool openedFromChallenges) : BaseCommand
{
    protected override void Run()
    {
        var model = GameContext.LeaderBoard;
        if (model.GetFirstUnclaimedPlayerData() is { } player)
            new LeaderBoardOpenFinishedMessageCommand(player, openedFromChallenges).Execute();
        else
            GameContext.UI.Show(UIView.Leaderboard, UILayerType.Window, new LeaderBoardViewData(model, openedFromChallenges));
    }
}

public sealed record LeaderBoardViewData(LeaderBoardModel Model, bool OpenedFromChallenges);
