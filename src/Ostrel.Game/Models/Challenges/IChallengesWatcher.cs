namespace Ostrel.Game.Models;

/// <summary>Moves the slots on when their challenges end. It runs commands, so the model knows only this much of it.</summary>
public interface IChallengesWatcher
{
    void Watch(ChallengesModel model);

    void Unwatch();
}
