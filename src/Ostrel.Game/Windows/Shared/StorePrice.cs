namespace Ostrel.Game.Windows;

/// <summary>What the store asks for something, for the button that buys it.</summary>
public readonly struct StorePrice(IPurchaseable product, ProductId id)
{
    /// <summary>The events of <see cref="GameContext.PaymentService"/> after which such a button is drawn anew.</summary>
    public static readonly IReadOnlyList<EventType<PaymentServiceEvent>> Changes =
        [PaymentServiceEvent.UpdateCurrency, PaymentServiceEvent.ConsumedUpdated, PaymentServiceEvent.StoreIdUpdated];

    /// <summary>Null when it is not sold in any currency that the player has.</summary>
    public ProductPriceDefinition? Price => GameContext.PaymentService.GetPlayerPrice(product.Prices);

    public string Text => Price is { } price ? GameContext.PaymentService.GetPriceString(price.Amount, price.Currency) : "";

    /// <summary>Not while it is being paid for.</summary>
    public bool CanBuy => Price is not null && !GameContext.PaymentService.WaitingToDelivery(id.ToString(), product.InappId);

    /// <summary>Writes the price, and sets the state that switches its button on or off.</summary>
    public void ShowIn(IView view, IHaveText label)
    {
        view.CurrentState = CanBuy ? "ENABLED" : "DISABLED";
        view.Fill(label, Text);
    }
}
