/*
 * Runs one state at a time out of a table of callbacks. MapState fills the table, SwitchToState
 * leaves the present state and enters another, and Update reaches only the present one. A state
 * must be mapped before it is switched to.
 */
namespace Ostrel.Game.Foundation;

/// <summary>The states of an enumeration, each with what happens on entering, in every frame and on leaving.</summary>
public sealed class AbstractStateMachine<TState> : IDisposable
    where TState : struct, Enum
{
    private readonly Dictionary<TState, AbstractStateData> _states = [];
    private AbstractStateData? _current;

    /// <summary>Null before the first switch.</summary>
    public TState? CurrentState { get; private set; }

    public void MapState(TState id, Action enter, Action<double>? update = null, Action? exit = null) =>
        _states[id] = new AbstractStateData(enter, update, exit);

    public void SwitchToState(TState id)
    {
        // Switching to the present state does nothing: neither its Exit nor its Enter runs again.
        if (CurrentState is { } current && EqualityComparer<TState>.Default.Equals(current, id))
            return;
        _current?.Exit?.Invoke();
        CurrentState = id;
        _current = _states[id];
        _current.Enter();
    }

    public void Update(double delta) => _current?.Update?.Invoke(delta);

    /// <summary>
    /// The present state is dropped without a call to its Exit.
    /// </summary>
    public void Dispose()
    {
        _states.Clear();
        _current = null;
        CurrentState = null;
    }

    private sealed record AbstractStateData(Action Enter, Action<double>? Update, Action? Exit);
}
