namespace Ostrel.Game.Windows;

/// <summary>The last step of every way to the subscription. It begins as this window opens.</summary>
public sealed class SubscriptionPaymentConfirmationViewController : Window<PaymentOutcome>
{
    private static readonly Logger Log = Logger.Of<SubscriptionPaymentConfirmationViewController>();

    [Component] private Image imgBadge = null!;

    public SubscriptionPaymentConfirmationViewController() => AddTrait(KeyboardTrait.CloseStatic("btnOk"));

    protected override void Begin(PaymentOutcome outcome)
    {
        imgBadge.Picture.Show(Thumbnail.UI, "VIP_icon_VIP");
        View.CurrentState = "FAILED";
        if (!outcome.Success)
            return;

        // The offer may have changed while a store took its time.
        var (paid, offer) = (outcome.Product, GameContext.Subscription.Avail);
        var subscription = offer?.GetPriceDef(paid.PriceDefId) is null ? SubscriptionModel.FindDefinition(paid.DefId) : offer;
        if (subscription?.GetPriceDef(paid.PriceDefId) is not { } price)
        {
            Log.Error("Subscription {0} has no price {1}.", paid.DefId, paid.PriceDefId);
            return;
        }

        if (new SubscriptionActivateCommand(subscription.DefId, price.DefId).TryExecute())
            View.CurrentState = price.IsFree ? "TRIAL" : "default";
    }
}
