namespace Ostrel.Game.Windows;

/// <summary>A page of the competition's window: a trait of it while its tab is chosen.</summary>
public interface ILeaderBoardViewState : BaseViewBehaviour
{
    void Update(LeaderBoardModel model);
}
