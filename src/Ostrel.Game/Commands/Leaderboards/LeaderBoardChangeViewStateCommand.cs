/*
 * Sets the tab before it dispatches the change, so that listeners read the new one.
 */
namespace Ostrel.Game.Commands;

public sealed class LeaderBoardChangeViewStateCommand(LeaderBoardViewTab tab) : BaseCommand
{
    protected override void Run()
    {
        GameContext.LeaderBoard.CurrentTab = tab;
        GameContext.LeaderBoard.DispatchChanged();
    }
}
