/*
 * Keeps registered states by name and the active ones in a list whose last entry is the top. Each
 * change calls Exit on the old top, then Enter on the new one, and only then alters the list, so
 * TopState still gives the old state during both calls.
 */
namespace Ostrel.Game.Foundation;

/// <summary>Named states that lie on one another: only the top one is active, and the last one stays.</summary>
public sealed class StackedStateManager : IStateManager
{
    private static readonly Logger Log = Logger.Of<StackedStateManager>();

    private readonly Dictionary<string, IState> _states = [];
    private readonly List<IState> _stack = [];

    public IState? TopState => _stack.LastOrDefault();

    public void RegisterState(IState state)
    {
        state.SetManager(this);
        _states[state.Name] = state;
    }

    public void PushState(string name)
    {
        if (!_states.TryGetValue(name, out var state))
        {
            Log.Warn("Error: Unable to find state {0}", name);
            return;
        }
        var previous = TopState;
        previous?.Exit(state);
        // The first state pushed is entered with null, as nothing lay below it.
        state.Enter(previous);
        _stack.Add(state);
    }

    public void PopState()
    {
        // With two states the upper one can go; with one or none the stack stays as it is.
        if (_stack.Count < 2)
        {
            Log.Warn("Error: cannot pop last state, only one in the stack.");
            return;
        }
        var (below, top) = (_stack[^2], _stack[^1]);
        top.Exit(below);
        below.Enter(top);
        _stack.RemoveAt(_stack.Count - 1);
    }

    public void SwitchState(string name)
    {
        if (!_states.TryGetValue(name, out var state))
        {
            Log.Warn("Error: Unable to find {0} state.", name);
            return;
        }
        // There must be a top to replace: on an empty stack only PushState brings in a state.
        if (TopState is not { } top)
            return;
        top.Exit(state);
        state.Enter(top);
        _stack[^1] = state;
    }

    public void Tick() => TopState?.Tick();
}
