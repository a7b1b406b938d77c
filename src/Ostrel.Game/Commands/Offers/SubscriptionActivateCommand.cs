namespace Ostrel.Game.Commands;

/// <summary>Begins a period of the subscription: on trial, for gems, or paid for in a store, which tells the server itself.</summary>
public sealed class SubscriptionActivateCommand(int defId, int priceDefId) : GuardedCommand
{
    /// <summary>A store has been paid already; nobody else pays for a period while one runs.</summary>
    public override bool IsAllowed => Definition?.GetPriceDef(priceDefId) is { } price
        && (price is { IsFree: false, GemPrice: < 1 } || (!GameContext.Subscription.IsActive(Now) && (price.IsFree || CanPayGems(price.GemPrice))));

    private SubscriptionDefinition? Definition => SubscriptionModel.FindDefinition(defId);

    protected override void Act()
    {
        var (definition, subscription) = (Definition!, GameContext.Subscription);
        var price = definition.GetPriceDef(priceDefId)!;
        subscription.CptSoldOutDefId = 0;
        subscription.SetActive(definition, Now, price);
        subscription.DispatchActivated();
        if (price.IsFree)
        {
            Tasks.AddTask(new ActivateSubscriptionTask { DefId = defId, PriceDefId = priceDefId });
        }
        else if (price.GemPrice >= 1)
        {
            Materials.SubstractGems(price.GemPrice);
            Tasks.AddTask(new PurchaseSubscriptionForGemsTask { DefId = defId, PriceDefId = priceDefId });
        }
    }
}
