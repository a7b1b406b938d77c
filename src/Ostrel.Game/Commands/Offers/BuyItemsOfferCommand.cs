namespace Ostrel.Game.Commands;

/// <summary>Pays for a visiting ship's chest. What it holds is booked by <see cref="AddItemsOfferRewardsCommand"/> once the server has answered.</summary>
public sealed class BuyItemsOfferCommand(ItemsOfferCargoModel cargo, IReadOnlyList<ItemsOfferRewardData> rewards) : RewardCommand
{
    public override bool IsAllowed => cargo.Interactable && (cargo.IsForFree || CanPayGems(cargo.GemPrice));

    protected override void Act()
    {
        Tasks.AddTask(new BuyItemsOfferTask { DefId = cargo.DefId, PlayerLevel = cargo.PlayerLevel, Rewards = ForTask(rewards) }, triggerUpdate: true);
        GameContext.PendingRewards.Hold(rewards, rewards, new RewardTerms(SourceType.ItemsOffer, cargo.PlayerLevel));
        if (!cargo.IsForFree)
            Materials.SubstractGems(cargo.GemPrice);
        GameContext.OffersModel.BuyItemsOffer(cargo);
    }
}
