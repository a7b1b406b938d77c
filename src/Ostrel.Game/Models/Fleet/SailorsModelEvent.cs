namespace Ostrel.Game.Models;

public sealed class SailorsModelEvent(EventType<SailorsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<SailorsModelEvent> CountUpdated = new("SailorsModelEvent.COUNT_UPDATED");
    public static readonly EventType<SailorsModelEvent> ProductionUpdated = new("SailorsModelEvent.PRODUCTION_UPDATED");

    /// <summary>The change came by itself, not by something that the player did.</summary>
    public bool IsBorn { get; init; } = true;
}
