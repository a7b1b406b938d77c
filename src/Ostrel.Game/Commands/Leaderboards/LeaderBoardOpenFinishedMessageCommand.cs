namespace Ostrel.Game.Commands;

public sealed class LeaderBoardOpenFinishedMessageCommand(LeaderBoardPlayerData playerToConfirm, bool reopenMainWindow, bool openedFromChallenges) : BaseCommand
{
    protected override void Run() =>
        GameContext.UI.Show(UIView.LeaderboardFinished, UILayerType.Alert, new LeaderBoardFinishedData(playerToConfirm, reopenMainWindow, openedFromChallenges));
}

/// <param name="ReopenMainWindow">The standings follow the claim.</param>
public sealed record LeaderBoardFinishedData(LeaderBoardPlayerData Player, bool ReopenMainWindow, bool OpenedFromChallenges);
