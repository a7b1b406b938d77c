using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The map of the treasure hunt that the player is on.</summary>
public sealed class TreasureHuntModel : ContextEventDispatcher
{
    public bool Initialized { get; private set; }

    public int CurrentMapDefId { get; private set; }

    public TreasureHuntTimeWindow? TimeWindow { get; private set; }

    public TileMapState CalculateState(int now) => TimeWindow?.CalculateState(now) ?? TileMapState.Hidden;
}

public sealed class TreasureHuntModelEvent(EventType<TreasureHuntModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<TreasureHuntModelEvent> Initialized = new("TreasureHuntModelEvent.INITIALIZED");
    public static readonly EventType<TreasureHuntModelEvent> Changed = new("TreasureHuntModelEvent.CHANGED");
}
