namespace Ostrel.Game.Platform;

public sealed class PaymentServiceEvent(EventType<PaymentServiceEvent> type, string? paymentType = null, string? defId = null) : ContextEvent(type.Name)
{
    /// <summary>A purchase has begun or ended, which switches its button off or on.</summary>
    public static readonly EventType<PaymentServiceEvent> ConsumedUpdated = new("PaymentServiceEvent.CONSUMED_UPDATED");

    /// <summary>The store has news of its products.</summary>
    public static readonly EventType<PaymentServiceEvent> StoreIdUpdated = new("PaymentServiceEvent.STOREID_UPDATED");

    public static readonly EventType<PaymentServiceEvent> PaymentCancelled = new("PaymentServiceEvent.PAYMENT_CANCELLED");

    public static readonly EventType<PaymentServiceEvent> PaymentConfirmation = new("PaymentServiceEvent.PAYMENT_CONFIRMATION");

    /// <summary>Prices are to be written anew.</summary>
    public static readonly EventType<PaymentServiceEvent> UpdateCurrency = new("PaymentServiceEvent.UPDATE_CURRENCY");

    public string? PaymentType { get; } = paymentType;

    public string? DefId { get; } = defId;
}
