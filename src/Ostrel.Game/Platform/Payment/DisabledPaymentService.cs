namespace Ostrel.Game.Platform;

/// <summary>For a server that sells nothing. Whoever wants to buy is told so.</summary>
public sealed class DisabledPaymentService : BasePaymentService
{
    public override bool HasStore => false;

    public override void BuyGemsWindow(int popUpId = 0) => GameContext.UI.ShowView(UIView.PaymentDisabled, UILayerType.Window2);

    protected override void MakePurchase(Purchase purchase) => BuyGemsWindow();
}
