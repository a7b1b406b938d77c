/*
 * Carries both badge flags as they stood at dispatch, so a listener need not ask the model for
 * them.
 */
namespace Ostrel.Game.Models;

public sealed class BoardContractsNotificationModelEvent(EventType<BoardContractsNotificationModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<BoardContractsNotificationModelEvent> Changed = new("BoardContractNotificationModelEvent.CHANGED");

    public bool HasInfoNotification { get; init; }

    public bool HasAlertNotification { get; init; }
}
