/*
 * Shows what a chest holds and books it for the player. The rewards may arrive after the window
 * opens, so Draw starts with a loading state and runs again on OnRewardsUpdate, while WhenFilled
 * books them independently of what is drawn.
 */
namespace Ostrel.Game.Windows;

/// <summary>An open chest. Its contents are booked as they are known, also when the window has closed before.</summary>
public sealed class ChestRewardOpened : Window<ChestRewardProvider>
{
    [Component] private Button btnCollect = null!;
    [Component] private Image imgChest = null!;
    [Component] private ListControl lstItems = null!;
    [Component] private Label lblTitle = null!;

    public ChestRewardOpened() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(ChestRewardProvider chest)
    {
        lblTitle.Text = chest.NameLoc.Localized();
        imgChest.Picture.Show(Thumbnail.UI, chest.UiTexture);
        MapButton(btnCollect, Close);
        MapSignal(chest.OnRewardsUpdate, Redraw);
        // The lambda is static and holds nothing of this window, so the booking does not depend on
        // the window or on the collect button, which only closes.
        chest.WhenFilled(static rewards => new CollectChestRewardCommand(rewards).Execute());
    }

    protected override void Draw(ChestRewardProvider chest)
    {
        // Null means not known yet; an empty list counts as known and is drawn.
        if (chest.Rewards is not { } rewards)
        {
            View.CurrentState = "LOADING";
            return;
        }
        // Six rewards or more share one state. An empty chest borrows the state for one, since
        // Math.Max lifts 0 to 1.
        View.CurrentState = rewards.Count > 5 ? "MORE" : RewardCount.State(Math.Max(1, rewards.Count));
        lstItems.Show<ItemsOfferReward>(rewards);
    }
}
