/*
 * Carries a payment type and a definition id, either of which may be null, to the listeners of the
 * event type declared here.
 */
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Services;

public sealed class PaymentServiceEvent(EventType<PaymentServiceEvent> type, string? paymentType, string? defId) : ContextEvent(type.Name)
{
    public static readonly EventType<PaymentServiceEvent> PaymentConfirmation = new("PaymentServiceEvent.PAYMENT_CONFIRMATION");

    public string? PaymentType { get; } = paymentType;

    public string? DefId { get; } = defId;
}
