namespace Ostrel.Game.App;

/// <summary>Nothing is for sale here, so there is no shop to open.</summary>
public sealed class PaymentServicesInitStep() : SequenceStep("payment_services", typeof(ServicesInitStep))
{
    public override void Start() => Success();
}
