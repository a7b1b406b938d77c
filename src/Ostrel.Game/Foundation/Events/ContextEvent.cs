namespace Ostrel.Game.Foundation;

/// <summary>Something that a model or service announces. Each owner has an event class of its own that carries the payload.</summary>
public class ContextEvent(string type)
{
    /// <summary>What loaders and asset bundles announce when they are done.</summary>
    public static readonly EventType<ContextEvent> Complete = new("ContextEvent.COMPLETE");

    public string Type { get; } = type;

    /// <summary>The dispatcher that is calling the listeners; null until a listener is called.</summary>
    public IContextEventDispatcher? Target { get; internal set; }
}
