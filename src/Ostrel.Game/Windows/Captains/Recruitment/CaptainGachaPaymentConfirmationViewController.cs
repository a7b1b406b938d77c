/*
 * Reports a purchase in two steps. On success Begin records the slot as paid and names it;
 * OnClosing then opens ShardChestOpened for it and sends a heartbeat. A failed purchase only sets
 * the "FAILED" view and does nothing further on closing.
 */
namespace Ostrel.Game.Windows;

/// <summary>How the store's purchase of a recruitment slot has ended. Its chest opens after it.</summary>
public sealed class CaptainGachaPaymentConfirmationViewController : Window<PaymentOutcome>
{
    [Component] private IHaveText lblFlavourText = null!;
    [Component] private Button btnOk = null!;

    public CaptainGachaPaymentConfirmationViewController() => AddTrait(KeyboardTrait.CloseStatic());

    /// <summary>
    /// Looked up anew at each use, so the slot may be there in Begin and null on closing, or the
    /// reverse.
    /// </summary>
    private CaptainGachaSlot? Slot => GameContext.CaptainsNewModel.GetGachaSlot(Data.Product.DefId);

    protected override void Begin(PaymentOutcome outcome)
    {
        MapButton(btnOk, Close);
        if (!outcome.Success)
        {
            View.CurrentState = "FAILED";
            return;
        }
        // Recorded before the slot is looked up, so the payment is noted even when the slot is not
        // found.
        GameContext.CaptainsNewModel.PaidSlotIds.Add(outcome.Product.DefId);
        if (Slot is { } slot)
            View.Fill(lblFlavourText, slot.Def.NameLoc.Localized());
        else
            lblFlavourText.Text = "PAY_DONE".Localized();
    }

    protected override void OnClosing()
    {
        // Covers a failed purchase as well as a window closed without data.
        if (Data is not { Success: true })
            return;
        if (Slot is { } slot)
            GameContext.UI.Show(UIView.ShardChestOpened, UILayerType.Window2, slot);
        // Sent after a successful purchase whether or not a chest was opened.
        new HeartbeatCommand().Execute();
    }
}
