/*
 * Ties a typed model event to a controller's own listener records. Mapping hands the controller
 * two closures, one that adds the listener to the model and one that removes it, so the controller
 * needs no knowledge of the event type.
 */
namespace Ostrel.Game.UI;

/// <summary>Lets the controllers of list items listen to models for as long as they run.</summary>
public static class ControllerEvents
{
    public static void MapListener<TEvent>(
        this UIController controller, IContextEventDispatcher model, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent => controller.MapListener(
            model,
            type.Name,
            listener,
            () => model.AddEventListener(type, listener),
            () => model.RemoveEventListener(type, listener));

    public static void UnmapListener<TEvent>(
        this UIController controller, IContextEventDispatcher model, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        // Pass an equal delegate to the mapped one; a new capturing lambda is a different
        // listener.
        controller.UnmapListener(model, type.Name, listener);
        model.RemoveEventListener(type, listener);
    }
}
