using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Commands;

/// <summary>Books the very list that <see cref="BuyItemsOfferCommand"/> has paid for, once.</summary>
public sealed class AddItemsOfferRewardsCommand(IReadOnlyList<ItemsOfferRewardData> rewards, int playerLevel) : RewardCommand
{
    protected override void Run()
    {
        if (!GameContext.PendingRewards.Has(rewards))
            return;
        GameContext.PendingRewards.Remove(rewards);
        foreach (var reward in rewards)
            Grant(reward.ObjectType, reward.DefId, reward.Amount, SourceType.ItemsOffer, shipLevel: playerLevel);
    }
}
