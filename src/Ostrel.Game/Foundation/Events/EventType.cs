namespace Ostrel.Game.Foundation;

/// <summary>The id of an event, which also says what its listeners receive.</summary>
public readonly record struct EventType<TEvent>(string Name)
    where TEvent : ContextEvent;
