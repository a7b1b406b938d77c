/*
 * A named state that StackedStateManager enters, ticks and leaves.
 */
namespace Ostrel.Game.Foundation;

public interface IState
{
    string Name { get; }

    void SetManager(IStateManager manager);

    void Enter(IState? from);

    void Exit(IState to);

    void Tick();
}
