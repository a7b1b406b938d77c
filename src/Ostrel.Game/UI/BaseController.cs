using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.UI;

namespace Ostrel.Game.UI;

/// <summary>Remembers what it listens to: all of that ends when it stops.</summary>
public abstract class BaseController
{
    private readonly SubscriptionScope _subscriptions = new();

    /// <summary>False: nothing is mapped any more, because no stop will follow that ends it.</summary>
    protected virtual bool CanListen => true;

    public virtual void Stop() => _subscriptions.Clear();

    public void MapSignal<T>(UIBaseSignal<T> signal, T listener)
        where T : Delegate
    {
        if (CanListen)
            _subscriptions.Add(signal, null, listener, () => signal.Add(listener), () => signal.Remove(listener));
    }

    public void UnmapSignal<T>(UIBaseSignal<T> signal, T listener)
        where T : Delegate
    {
        _subscriptions.Remove(signal, null, listener);
        signal.Remove(listener);
    }

    /// <summary>One event of one model has one listener here; a second one is ignored.</summary>
    public void MapListener<TEvent>(IContextEventDispatcher model, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        if (CanListen)
        {
            _subscriptions.Add(
                model,
                type.Name,
                listener,
                () => model.AddEventListener(type, listener),
                () => model.RemoveEventListener(type, listener));
        }
    }

    public void UnmapListener<TEvent>(IContextEventDispatcher model, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        _subscriptions.Remove(model, type.Name, listener);
        model.RemoveEventListener(type, listener);
    }
}
