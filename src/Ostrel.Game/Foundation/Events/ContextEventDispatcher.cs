namespace Ostrel.Game.Foundation;

/// <summary>
/// Calls the listeners of an event at once and in the order they were added. Who is added or removed meanwhile
/// counts from the next event on. Two listeners are the same when they are the same method of the same object,
/// so a listener that is removed later must be a method, never a lambda.
/// </summary>
public class ContextEventDispatcher : IContextEventDispatcher
{
    private static readonly HashSet<ContextEventDispatcher> WithListeners = [];

    /// <summary>Replaced, never changed, so that a running dispatch keeps the list it began with.</summary>
    private Registration[] _listeners = [];

    /// <summary>Cuts every listener of every dispatcher: the end of a game session.</summary>
    public static void RemoveAll()
    {
        foreach (var dispatcher in WithListeners)
            dispatcher._listeners = [];
        WithListeners.Clear();
    }

    public void AddEventListener<TEvent>(EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        if (IndexOf(type.Name, listener) >= 0)
            return;
        _listeners = [.. _listeners, new Registration(type.Name, listener, e => listener((TEvent)e))];
        WithListeners.Add(this);
    }

    public void RemoveEventListener<TEvent>(EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        var index = IndexOf(type.Name, listener);
        if (index < 0)
            return;
        _listeners = [.. _listeners[..index], .. _listeners[(index + 1)..]];
        if (_listeners.Length == 0)
            WithListeners.Remove(this);
    }

    public bool HasEventListener<TEvent>(EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent => IndexOf(type.Name, listener) >= 0;

    public void DispatchEvent(ContextEvent contextEvent)
    {
        foreach (var registration in _listeners)
        {
            if (registration.Type != contextEvent.Type)
                continue;
            contextEvent.Target = this;
            registration.Call(contextEvent);
        }
    }

    /// <summary>Removes all listeners of this dispatcher.</summary>
    public void Clear()
    {
        _listeners = [];
        WithListeners.Remove(this);
    }

    private int IndexOf(string type, Delegate listener) =>
        Array.FindIndex(_listeners, r => r.Type == type && r.Listener.Equals(listener));

    private sealed record Registration(string Type, Delegate Listener, Action<ContextEvent> Call);
}
