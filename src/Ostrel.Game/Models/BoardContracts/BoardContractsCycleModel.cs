using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The rounds in which the board's contracts add up to a chest.</summary>
public sealed class BoardContractsCycleModel : ContextEventDispatcher;

public sealed class BoardContractsCycleModelEvent(EventType<BoardContractsCycleModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<BoardContractsCycleModelEvent> Changed = new("BoardContractsCycleModelEvent.CHANGED");
}
