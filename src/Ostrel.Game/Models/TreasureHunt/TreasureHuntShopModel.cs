using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The small shop of the treasure hunt.</summary>
public sealed class TreasureHuntShopModel : ContextEventDispatcher
{
    /// <summary>It has something new.</summary>
    public bool HasNotification { get; set; }
}

public sealed class TreasureHuntShopModelEvent(EventType<TreasureHuntShopModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<TreasureHuntShopModelEvent> Changed = new("TreasureHuntShopModelEvent.CHANGED");
    public static readonly EventType<TreasureHuntShopModelEvent> Bought = new("TreasureHuntShopModelEvent.BOUGHT");
}
