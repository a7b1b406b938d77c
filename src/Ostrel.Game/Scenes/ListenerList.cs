namespace Ostrel.Game.Scenes;

/// <summary>What a layer listens to, so that it can stop all of it at once.</summary>
public sealed class ListenerList : IDisposable
{
    private readonly List<Action> _removals = [];

    public void Add<TEvent>(ContextEventDispatcher dispatcher, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        dispatcher.AddEventListener(type, listener);
        _removals.Add(() => dispatcher.RemoveEventListener(type, listener));
    }

    public void Dispose()
    {
        _removals.ForEach(static remove => remove());
        _removals.Clear();
    }
}
