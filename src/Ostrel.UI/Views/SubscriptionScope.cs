/*
 * Pairs each subscription with the action that ends it, so that Remove can end one and Clear the
 * rest, while Add keeps doubles out.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>What a controller listens to for a time, so that one call ends all of it.</summary>
public sealed class SubscriptionScope
{
    private static readonly Logger Log = Logger.Of<UIController>();

    private readonly List<Subscription> _subscriptions = [];

    public void Add(object source, string? key, Delegate listener, Action subscribe, Action unsubscribe)
    {
        foreach (var known in _subscriptions)
        {
            if (known.Source != source || known.Key != key)
                continue;
            if (known.Listener.Equals(listener))
                return;
            // Without a key a source takes many listeners, and just an equal one is a double; with
            // a key the first listener keeps its place.
            if (key is null)
                continue;
            Log.Info("Already listening for {0} on {1}", key, source);
            return;
        }
        _subscriptions.Add(new Subscription(source, key, listener, unsubscribe));
        subscribe();
    }

    public void Remove(object source, string? key, Delegate listener)
    {
        var index = _subscriptions.FindIndex(known => known.Source == source && known.Key == key && known.Listener.Equals(listener));
        if (index < 0)
            return;
        var subscription = _subscriptions[index];
        _subscriptions.RemoveAt(index);
        subscription.Unsubscribe();
    }

    public void Clear()
    {
        // The list is emptied before the actions run from a copy, so an action that calls Add or
        // Remove here cannot break the loop.
        var ended = _subscriptions.ToArray();
        _subscriptions.Clear();
        foreach (var subscription in ended)
            subscription.Unsubscribe();
    }

    private sealed record Subscription(object Source, string? Key, Delegate Listener, Action Unsubscribe);
}
