namespace Ostrel.Game.App;

/// <summary>It ends within its start, so the models, whose step comes later, find the service.</summary>
public sealed class PaymentServicesInitStep() : SequenceStep("payment_services", typeof(ServicesInitStep))
{
    public override void Start()
    {
        GameContext.SetValue(AppConfig.Practice ? new PracticePaymentService()
            : GameContext.SessionData.DisablePayments ? new DisabledPaymentService()
            : new DesktopPaymentService());
        Success();
    }
}
