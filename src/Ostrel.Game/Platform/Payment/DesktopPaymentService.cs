namespace Ostrel.Game.Platform;

/// <summary>For a server that would sell, on a machine without a store: every purchase is cancelled, so that its windows close.</summary>
public sealed class DesktopPaymentService : BasePaymentService
{
    protected override void MakePurchase(Purchase purchase)
    {
        var productId = purchase.ProductId.ToString();
        OnPaymentStarted(productId);
        SynchronizedTime.NextFrame(() => OnPaymentCancelled(productId));
    }
}
