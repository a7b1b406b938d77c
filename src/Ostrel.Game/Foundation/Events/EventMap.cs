/*
 * Adds listeners to dispatchers and keeps a record of each, so that an owner can remove them
 * singly with Unmap or together with Clear. Only listeners added through Map are known here.
 */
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
        // The list holds mappings of different event types, so the typed removal is stored as a
        // delegate: the lambda knows TEvent and casts the listener back to it.
        _mappings.Add(new Mapping(dispatcher, type.Name, listener, static it =>
            it.Dispatcher.RemoveEventListener(new EventType<TEvent>(it.Type), (Action<TEvent>)it.Listener)));
        dispatcher.AddEventListener(type, listener);
    }

    public void Unmap<TEvent>(IContextEventDispatcher dispatcher, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        var index = IndexOf(dispatcher, type.Name, listener);
        if (index < 0)
            return;
        _mappings[index].End();
        _mappings.RemoveAt(index);
    }

    public void Clear()
    {
        foreach (var mapping in _mappings)
            mapping.End();
        _mappings.Clear();
    }

    private int IndexOf(IContextEventDispatcher dispatcher, string type, Delegate listener)
    {
        for (var i = 0; i < _mappings.Count; i++)
        {
            var known = _mappings[i];
            // The dispatcher must be the same object; delegates are equal when method and target
            // are the same.
            if (ReferenceEquals(known.Dispatcher, dispatcher) && known.Type == type && known.Listener.Equals(listener))
                return i;
        }
        return -1;
    }

    private readonly record struct Mapping(IContextEventDispatcher Dispatcher, string Type, Delegate Listener, Action<Mapping> Undo)
    {
        public void End() => Undo(this);
    }
}
