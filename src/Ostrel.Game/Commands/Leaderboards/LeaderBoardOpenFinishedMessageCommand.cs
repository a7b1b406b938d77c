/*
 * Shows a player's final result as an alert. LeaderBoardOpenCommand runs it in place of the
 * standings while a result is unclaimed.
 */
namespace Ostrel.Game.Commands;

public sealed class LeaderBoardOpenFinishedMessageCommand(LeaderBoardPlayerData playerToConfirm, bool openedFromChallenges) : BaseCommand
{
    protected override void Run() =>
        GameContext.UI.Show(UIView.LeaderboardFinished, UILayerType.Alert, new LeaderBoardFinishedData(playerToConfirm, openedFromChallenges));
}

public sealed record LeaderBoardFinishedData(LeaderBoardPlayerData Player, bool OpenedFromChallenges);
