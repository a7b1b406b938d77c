namespace Ostrel.Game.Foundation;

/// <summary>Remembers what its owner listens to, so that one call ends it all.</summary>
public sealed class EventMap
{
    private readonly List<Mapping> _mappings = [];

    public void Map<TEvent>(IContextEventDispatcher dispatcher, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        if (IndexOf(dispatcher, type.Name, listener) >= 0)
            return;
        _mappings.Add(new Mapping(dispatcher, type.Name, listener, () => dispatcher.RemoveEventListener(type, listener)));
        dispatcher.AddEventListener(type, listener);
    }

    public void Unmap<TEvent>(IContextEventDispatcher dispatcher, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        var index = IndexOf(dispatcher, type.Name, listener);
        if (index < 0)
            return;
        _mappings[index].Undo();
        _mappings.RemoveAt(index);
    }

    public void Clear()
    {
        foreach (var mapping in _mappings)
            mapping.Undo();
        _mappings.Clear();
    }

    private int IndexOf(IContextEventDispatcher dispatcher, string type, Delegate listener) =>
        _mappings.FindIndex(m => ReferenceEquals(m.Dispatcher, dispatcher) && m.Type == type && m.Listener.Equals(listener));

    private sealed record Mapping(IContextEventDispatcher Dispatcher, string Type, Delegate Listener, Action Undo);
}
