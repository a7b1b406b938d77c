/*
 * Adds the store's price to the card that the base class draws, and redraws it on the payment
 * service's events in StorePrice.Changes, so that lblPrice does not go stale.
 */
namespace Ostrel.Game.Windows;

/// <summary>A card with the price that the store asks.</summary>
public sealed class MobileProductPurchaseRenderer : ProductPurchaseRenderer
{
    [Component] private IHaveText lblPrice = null!;

    protected override void Begin(ProductDefinition product)
    {
        base.Begin(product);
        foreach (var change in StorePrice.Changes)
            MapListener(GameContext.PaymentService, change, Redraw);
    }

    protected override void Draw(ProductDefinition product)
    {
        base.Draw(product);
        ProductPurchase.PriceOf(product).ShowIn(View, lblPrice);
    }
}
