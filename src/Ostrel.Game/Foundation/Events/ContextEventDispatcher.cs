namespace Ostrel.Game.Foundation;

/// <summary>
/// Calls the listeners of an event at once and in the order they were added. Who is added or removed meanwhile
/// counts from the next event on. Two listeners are the same when they are the same method of the same object,
/// so a listener that is removed later must be a method, never a lambda.
/// </summary>
public class ContextEventDispatcher : IContextEventDispatcher
{
    private static int _presentSession;

    private int _session;

    /// <summary>
    /// Replaced, never changed, so that a running dispatch keeps the list it began with. Those of an earlier session count for
    /// nothing: a register of all dispatchers would keep every sold ship and every unloaded picture alive.
    /// </summary>
    private Registration[] Listeners
    {
        get => _session == _presentSession ? field : [];
        set => (field, _session) = (value, _presentSession);
    } = [];

    /// <summary>Cuts every listener of every dispatcher: the end of a game session.</summary>
    public static void RemoveAll() => _presentSession++;

    public void AddEventListener<TEvent>(EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        if (IndexOf(type.Name, listener) >= 0)
            return;
        Listeners = [.. Listeners, new Registration(type.Name, listener, static (listener, e) => ((Action<TEvent>)listener)((TEvent)e))];
    }

    public void RemoveEventListener<TEvent>(EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        var index = IndexOf(type.Name, listener);
        if (index < 0)
            return;
        Listeners = [.. Listeners.AsSpan(..index), .. Listeners.AsSpan((index + 1)..)];
    }

    public bool HasEventListener<TEvent>(EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent => IndexOf(type.Name, listener) >= 0;

    public void DispatchEvent(ContextEvent contextEvent)
    {
        foreach (var registration in Listeners)
        {
            if (registration.Type != contextEvent.Type)
                continue;
            contextEvent.Target = this;
            registration.Call(registration.Listener, contextEvent);
        }
    }

    /// <summary>Removes all listeners of this dispatcher.</summary>
    public void Clear() => Listeners = [];

    private int IndexOf(string type, Delegate listener)
    {
        var known = Listeners;
        for (var i = 0; i < known.Length; i++)
        {
            if (known[i].Type == type && known[i].Listener.Equals(listener))
                return i;
        }
        return -1;
    }

    private sealed record Registration(string Type, Delegate Listener, Action<Delegate, ContextEvent> Call);
}
