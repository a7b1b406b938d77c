namespace Ostrel.Game.Commands;

/// <summary>Books the very list that <see cref="BuyItemsOfferCommand"/> has paid for.</summary>
public sealed class AddItemsOfferRewardsCommand(IReadOnlyList<ItemsOfferRewardData> rewards) : BaseCommand
{
    protected override void Run() => GameContext.PendingRewards.Pay(rewards);
}
