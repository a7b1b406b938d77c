using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The contracts on the notice board.</summary>
public sealed class BoardContractsModel : ContextEventDispatcher
{
    /// <summary>The server has pinned something up.</summary>
    public bool ContainsData { get; private set; }
}

public sealed class BoardContractsModelEvent(EventType<BoardContractsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<BoardContractsModelEvent> Changed = new("BoardContractsModelEvent.CHANGED");
    public static readonly EventType<BoardContractsModelEvent> Selected = new("BoardContractsModelEvent.SELECTED");
}
