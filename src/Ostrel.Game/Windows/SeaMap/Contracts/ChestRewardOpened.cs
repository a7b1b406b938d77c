namespace Ostrel.Game.Windows;

/// <summary>An open chest. Its contents are booked when it closes, in whatever way, or when they come if that is later.</summary>
public sealed class ChestRewardOpened : Window<ChestRewardProvider>
{
    private KeyboardTrait? _trait;

    [Component] private Button btnCollect = null!;
    [Component] private Image imgChest = null!;
    [Component] private ListControl lstItems = null!;
    [Component] private Label lblTitle = null!;

    protected override void Begin(ChestRewardProvider chest)
    {
        lblTitle.Text = chest.NameLoc.Localized();
        imgChest.Picture.Show(Thumbnail.UI, chest.UiTexture);
        MapButton(btnCollect, Close);
        MapSignal(chest.OnRewardsUpdate, Redraw);
    }

    protected override void Draw(ChestRewardProvider chest)
    {
        if (chest.Rewards is not { } rewards)
        {
            View.CurrentState = "LOADING";
            return;
        }
        View.CurrentState = rewards.Count > 5 ? "MORE" : RewardCount.State(Math.Max(1, rewards.Count));
        lstItems.Show<ItemsOfferReward>(rewards);
        _trait ??= AddTrait(KeyboardTrait.CloseStatic());
    }

    protected override void OnClosing()
    {
        if (HasData)
            Data.WhenFilled(static rewards => new CollectChestRewardCommand(rewards).Execute());
    }
}
