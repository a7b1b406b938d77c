namespace Ostrel.Game.Models;

/// <summary>Keeps the times of the competition. It runs commands, so the model knows only this much of it.</summary>
public interface ILeaderBoardWatcher
{
    void Watch(LeaderBoardModel model);

    void Unwatch();
}
