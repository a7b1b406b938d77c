/*
 * Lets listeners subscribe to an event by its EventType, whose type parameter makes the compiler
 * check that the listener accepts that event's class.
 */
namespace Ostrel.Game.Foundation;

public interface IContextEventDispatcher
{
    void AddEventListener<TEvent>(EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent;

    void RemoveEventListener<TEvent>(EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent;

    bool HasEventListener<TEvent>(EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent;

    void DispatchEvent(ContextEvent contextEvent);
}
