/*
 * Shows how a pack purchase ended and, when it succeeded and the pack is found by the product's
 * DefId, fills the view and claims gems and ship in the same pass.
 */
namespace Ostrel.Game.Windows;

/// <summary>Tells how the purchase of a pack has ended. Its ship and gems are booked as it opens.</summary>
public sealed class SpecialPackPaymentConfirmation : Window<PaymentOutcome>
{
    private static readonly Logger Log = Logger.Of<SpecialPackPaymentConfirmation>();

    [Component] private IHaveText lblAmount = null!, lblTitle = null!;
    [Component] private Image imgPackage = null!;

    public SpecialPackPaymentConfirmation() => AddTrait(KeyboardTrait.CloseStatic("btnOk"));

    protected override void Begin(PaymentOutcome outcome)
    {
        PlayFx(FxKey.UiOpen);
        ISpecialPackVO? pack = GameContext.SpecialPackNew.GetVO(outcome.Product.DefId);
        // An unknown pack also yields null here, so it is logged too. A known pack without a ship
        // is only logged: its gems are still shown and claimed.
        if (outcome.Success && pack?.GetRewardShip() is null)
            Log.Error("Pack {0} is paid for, and has no ship.", outcome.Product.DefId);
        if (!outcome.Success || pack is null)
        {
            View.CurrentState = "FAILED";
            return;
        }

        var gems = pack.GetRewardGems(AppConfig.IsPortal);
        imgPackage.Picture.ShowProduct(pack.Picture);
        lblTitle.Text = pack.NameLoc.Localized();
        View.Fill(lblAmount, gems);
        new ClaimPurchaseCommand(gems, pack.GetRewardShip(), pack.PlayerLevel).Execute();
    }
}
