/*
 * Waits for the payment service and closes itself when a payment of type Pack is confirmed or
 * cancelled, while results of other payment types leave it open; btnOk closes it without waiting
 * for an answer.
 */
namespace Ostrel.Game.Windows;

/// <summary>Asks for patience until the store has answered for a pack.</summary>
public sealed class PaymentProcess : BaseViewController
{
    [Component] private Button btnOk = null!;

    public PaymentProcess() => AddTrait(KeyboardTrait.CloseStatic());

    public override void Start()
    {
        base.Start();
        MapButton(btnOk, Close);
        MapListener(GameContext.PaymentService, PaymentServiceEvent.PaymentConfirmation, OnSpecialPackPaymentResult);
        MapListener(GameContext.PaymentService, PaymentServiceEvent.PaymentCancelled, OnSpecialPackPaymentResult);
    }

    private void OnSpecialPackPaymentResult(PaymentServiceEvent result)
    {
        if (result.PaymentType == PaymentType.Pack)
            Close();
    }
}
