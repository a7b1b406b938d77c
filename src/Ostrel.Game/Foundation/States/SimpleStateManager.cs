/*
 * Walks a graph of states in which each state has its own table from action to next state.
 * AddStates must come before SetStartState and AddTransition, which accept only added states, and
 * all three refuse to work while the graph runs. Run enters the start state, and SwitchState then
 * follows the actions until one leads to null.
 */
namespace Ostrel.Game.Foundation;

/// <summary>States joined by named actions. It is set up first and then run; an action without a target ends it.</summary>
public sealed class SimpleStateManager : ISimpleStateManager
{
    private readonly Dictionary<ISimpleState, Dictionary<string, ISimpleState?>> _transitions = [];
    private ISimpleState? _startState;

    /// <summary>The action that ended it.</summary>
    public UISignal1<string> Finished { get; } = new();

    public ISimpleState? CurrentState { get; private set; }

    public bool IsRunning => CurrentState is not null;

    public SimpleStateManager AddStates(params ReadOnlySpan<ISimpleState> states)
    {
        FailIfRunning();
        foreach (var state in states)
        {
            if (state is null)
                throw new ArgumentException("Invalid states!", nameof(states));
            state.SetManager(this);
            // A state that is added twice keeps the transitions it already has.
            _transitions.TryAdd(state, []);
        }
        return this;
    }

    public SimpleStateManager SetStartState(ISimpleState state)
    {
        FailIfRunning();
        FailIfUnknown(state);
        _startState = state;
        return this;
    }

    public SimpleStateManager AddTransition(ISimpleState from, string action, ISimpleState? to)
    {
        FailIfRunning();
        FailIfUnknown(from);
        if (to is not null)
            FailIfUnknown(to);
        // Setting the same action again replaces its earlier target.
        _transitions[from][action] = to;
        return this;
    }

    public void Run()
    {
        FailIfRunning();
        CurrentState = _startState
            ?? throw new InvalidOperationException("Start state is NOT set! Use setStartState().");
        CurrentState.EnterState();
    }

    public void SwitchState(string action)
    {
        // An action that the present state does not know is ignored, as is any action while
        // nothing runs.
        if (CurrentState is not { } current || !_transitions[current].TryGetValue(action, out var next))
            return;
        current.ExitState();
        // Set before the next call, so EnterState may itself switch on, and a listener of Finished
        // finds IsRunning false and may call Run again.
        CurrentState = next;
        if (next is null)
            Finished.Dispatch(action);
        else
            next.EnterState();
    }

    private void FailIfRunning()
    {
        if (IsRunning)
            throw new InvalidOperationException("Already running!");
    }

    private void FailIfUnknown(ISimpleState state)
    {
        if (!_transitions.ContainsKey(state))
            throw new InvalidOperationException("State not exist in this FSM!");
    }
}
