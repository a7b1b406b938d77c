/*
 * Shows the result of a payment and, if it succeeded, credits the gems through
 * ClaimPurchaseCommand. A failed payment or an unknown product shows "FAILED" and claims nothing.
 * The amount shown and the amount claimed are the same value from GemsOf.
 */
namespace Ostrel.Game.Windows;

/// <summary>Tells how a purchase of gems has ended. They are booked as it opens.</summary>
public sealed class PaymentConfirmation : Window<PaymentOutcome>
{
    private static readonly Logger Log = Logger.Of<PaymentConfirmation>();

    [Component] private IHaveText lblAmount = null!;
    [Component] private Image imgGems = null!;

    public PaymentConfirmation() => AddTrait(KeyboardTrait.CloseStatic("btnOk"));

    protected override void Begin(PaymentOutcome outcome)
    {
        PlayFx(FxKey.UiOpen);
        if (!outcome.Success || outcome.Product.Find() is not ProductDefinition product)
        {
            View.CurrentState = "FAILED";
            return;
        }

        var gems = GemsOf(product);
        imgGems.Picture.ShowProduct(product.Picture);
        View.Fill(lblAmount, gems);
        new ClaimPurchaseCommand(gems).Execute();
    }

    /// <summary>
    /// Takes the first gem reward; others before it are logged and skipped, and without one the
    /// result is 0. Both ends of the sale are exclusive: from 100 to 200 the bonus counts at 101 to
    /// 199.
    /// </summary>
    private static int GemsOf(ProductDefinition product)
    {
        var (isPortal, now) = (AppConfig.IsPortal, GameContext.SynchronizedTime.Timestamp);
        var isSaleActive = product.StartTime < now && now < product.EndTime;
        foreach (var reward in product.Rewards)
        {
            if (reward.DefId == Material.Gem)
                return reward.AmountOn(isPortal) + (isSaleActive ? reward.SaleBonusOn(isPortal) : 0);
            Log.Warn("Not ready for reward of type: {0}", reward.DefId);
        }

        return 0;
    }
}
