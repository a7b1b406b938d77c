using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Begins a period of the subscription: on trial, for gems, or paid for in a store, which tells the server itself.</summary>
public sealed class SubscriptionActivateCommand(int defId, int priceDefId) : BaseCommand
{
    private static readonly Logger Log = Logger.Of<SubscriptionActivateCommand>();

    protected override void Run()
    {
        if (SubscriptionModel.FindDefinition(defId) is not { } definition
            || definition.GetPriceDef(priceDefId) is not { } price
            || (!price.IsFree && price.GemPrice > Materials.Gems))
        {
            Log.Warn("Subscription {0} cannot be had for price {1}.", defId, priceDefId);
            return;
        }
        var subscription = GameContext.Subscription;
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
