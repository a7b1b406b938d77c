namespace Ostrel.Game.Commands;

/// <summary>Tells the server that a merchant has come.</summary>
public sealed class ActivateMerchantOfferCommand(int offerId) : BaseCommand
{
    protected override void Run() => Tasks.AddTask(new ActivateMerchantOfferTask { DefId = offerId });
}
