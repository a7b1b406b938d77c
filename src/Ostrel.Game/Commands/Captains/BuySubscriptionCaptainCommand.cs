/*
 * Hires the captain without a price: the purchase is queued for the server, he is marked as sold
 * out, and then HireFromTavern adds him.
 */
namespace Ostrel.Game.Commands;

/// <summary>Takes the captain that the subscription offers in this rotation.</summary>
public sealed class BuySubscriptionCaptainCommand(CaptainDefinition definition) : GuardedCommand
{
    public override bool IsAllowed =>
        definition == CaptainOfferRules.SubscriptionCaptain && !CaptainOfferRules.IsSoldOut(definition) && GameContext.Subscription.IsActive(Now);

    protected override void Act()
    {
        Tasks.AddTask(new BuyCaptainTask { DefId = definition.DefId, PaymentType = PaymentType.Subscription });
        // CaptainOfferRules.IsSoldOut compares with this id, so taking him again is refused.
        GameContext.Subscription.CptSoldOutDefId = definition.DefId;
        GameContext.CaptainsModel.HireFromTavern(definition, SourceType.Subscription);
    }
}
