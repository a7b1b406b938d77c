using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The maps of the treasure hunt, one after the other.</summary>
public sealed class TreasureHuntStagesModel : ContextEventDispatcher;

public sealed class TreasureHuntStagesModelEvent(EventType<TreasureHuntStagesModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<TreasureHuntStagesModelEvent> Initialized = new("TreasureHuntStagesModelEvent.INITIALIZED");
    public static readonly EventType<TreasureHuntStagesModelEvent> Changed = new("TreasureHuntStagesModelEvent.CHANGED");
}
