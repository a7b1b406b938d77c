using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>Opened chests of the hunt that wait for the server to say what is in them.</summary>
public sealed class TreasureHuntRewardsModel : ContextEventDispatcher;

public sealed class TreasureHuntRewardsModelEvent(EventType<TreasureHuntRewardsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<TreasureHuntRewardsModelEvent> Changed = new("TreasureHuntRewardsModelEvent.CHANGED");
}
