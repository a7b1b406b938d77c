/*
 * Shows a purchase as failed, or as done with its rewards listed. Begin does all the work from the
 * outcome it is given. Both buttons only close the window, since nothing is left to book.
 */
namespace Ostrel.Game.Windows;

/// <summary>How a purchase for money in the hunt's shop has ended. Its goods are booked already.</summary>
public sealed class TreasureHuntPaymentConfirmationController : Window<TreasureHuntPaymentConfirmationData>
{
    [Component] private Image? imgChest;
    [Component] private IHaveInteraction btnCollect = null!, btnConfirm = null!;
    [Component] private ListControl lstItems = null!;

    public TreasureHuntPaymentConfirmationController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(TreasureHuntPaymentConfirmationData outcome)
    {
        View.CurrentState = outcome.Success ? "default" : "FAILED";
        if (outcome.Success)
        {
            // One or two rewards get their state from RewardCount; any other number, 0 included,
            // takes THREE.
            View.CurrentState = outcome.Rewards.Count is 1 or 2 ? RewardCount.State(outcome.Rewards.Count) : "THREE";
            lstItems.Show<ItemsOfferReward>(outcome.Rewards);
        }
        imgChest?.Picture.Show(Thumbnail.Ship, outcome.ShipModel);
        MapButton(btnCollect, Close);
        MapButton(btnConfirm, Close);
    }
}
