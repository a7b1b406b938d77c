/*
 * A state that SimpleStateManager enters and leaves by named actions.
 */
namespace Ostrel.Game.Foundation;

public interface ISimpleState
{
    void EnterState();

    void ExitState();

    void UpdateState();

    void SetManager(ISimpleStateManager manager);
}
