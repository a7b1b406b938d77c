namespace Ostrel.Game.Windows;

/// <param name="Rewards">In the order in which they are shown.</param>
public sealed record OpenedItemsOffer(ItemsOfferCargoModel Cargo, IReadOnlyList<ItemsOfferRewardData> Rewards, ItemsOfferDelivery Delivery);

/// <summary>A visiting ship's chest, just opened. It shows its contents once the server has answered.</summary>
public sealed class ItemsOfferOpened : Window<OpenedItemsOffer>
{
    [Component] private Button btnCollect = null!;
    [Component] private Image imgChest = null!;
    [Component] private ListControl lstItems = null!;
    [Component] private Label lblTitle = null!;

    public ItemsOfferOpened() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(OpenedItemsOffer chest)
    {
        View.CurrentState = "LOADING";
        lblTitle.Text = chest.Cargo.NameLoc.Localized();
        imgChest.Picture.Show(Thumbnail.UI, chest.Cargo.Chest);
        lstItems.RendererContext = chest.Cargo.PlayerLevel;
        lstItems.Show<ItemsOfferReward>(chest.Rewards);
        MapButton(btnCollect, Close);
        MapSignal(chest.Delivery.OnArrived, Reveal);
    }

    private void Reveal()
    {
        if (Data.Rewards.Count is >= 1 and <= 5)
            View.CurrentState = RewardCount.State(Data.Rewards.Count);
    }
}
