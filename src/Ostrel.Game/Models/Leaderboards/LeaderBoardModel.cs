using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The competition among the harbours.</summary>
public sealed class LeaderBoardModel : ContextEventDispatcher
{
    public LeaderBoardDefinition? CurrentDefinition { get; private set; }

    public bool DataAvailable => CurrentDefinition is not null;
}

public sealed class LeaderBoardModelEvent(EventType<LeaderBoardModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<LeaderBoardModelEvent> Changed = new("LeaderBoardModelEvent.CHANGED");
    public static readonly EventType<LeaderBoardModelEvent> Expired = new("LeaderBoardModelEvent.EXPIRED");
}
