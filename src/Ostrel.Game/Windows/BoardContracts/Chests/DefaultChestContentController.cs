namespace Ostrel.Game.Windows;

/// <summary>The look into the chest of a timed cycle: what is surely in it, and what may be.</summary>
public sealed class DefaultChestContentController(IView view, Action onClose) : ChestContentController(view, onClose)
{
    [Component] private IHaveText lblLevelNumber = null!;
    [Component] private ListControl lstRewardsLeft = null!, lstRewardsRight = null!;

    protected override void ShowRewards(IBoardContractCycleChestContent content)
    {
        View.CurrentState = RewardCount.State(content.Guaranteed.Count);
        lblLevelNumber.Text = BoardContractsUtil.FormatChestLevel(content.Definition?.ChestLevel ?? 0);
        lstRewardsLeft.Show<ItemsOfferReward>(content.Guaranteed);
        lstRewardsRight.Show<ChestContentRandomRewardRenderer>(content.Random ?? []);
    }
}
