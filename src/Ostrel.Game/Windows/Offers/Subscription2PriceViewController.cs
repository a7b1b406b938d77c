/*
 * Draws one price of the subscription on offer and passes a click on to the window that owns the
 * list, unless the lent ship still carries cargo.
 */
namespace Ostrel.Game.Windows;

/// <summary>One length of the subscription, for gems or for money.</summary>
public sealed class Subscription2PriceViewController : Row<SubscriptionPriceDefinition>
{
    [Component] private Label lblDuration = null!, lblPrice = null!;
    [Component] private Button btnBuy = null!;

    protected override void Begin(SubscriptionPriceDefinition price)
    {
        // Store prices can change while the row is shown, so each such event draws it again.
        foreach (var change in StorePrice.Changes)
            MapListener(GameContext.PaymentService, change, Redraw);
        MapSignal(btnBuy.OnTriggered, OnBtnBuy);
    }

    protected override void Draw(SubscriptionPriceDefinition price)
    {
        var offer = GameContext.Subscription.Avail;
        // Duration is in seconds: 604800 / 86400 shows 7.
        View.Fill(lblDuration, price.Duration / SynchronizedTime.OneDayInSeconds);
        View.CurrentState = price.GemPrice != 0 ? "default" : "HARD_CURRENCY";
        // The cast to int? lets Max return null for an empty list instead of throwing; no row is
        // then the longest.
        View.CurrentState = price.Duration == offer?.PricesNew?.Max(static other => (int?)other.Duration) ? "LONGEST" : "def_duration";
        View.CurrentState = "ENABLED";
        if (price.GemPrice != 0)
            View.Fill(lblPrice, price.GemPrice);
        else
            new StorePrice(price, new ProductId(ProductKind.Subscription, offer?.DefId ?? 0, price.DefId)).ShowIn(View, lblPrice);
    }

    private void OnBtnBuy()
    {
        PlayFx(FxKey.UiClicked);
        if (!Subscription2ViewController.RefuseForLoadedShip(btnBuy))
            Tell(Item);
    }
}
