/*
 * Shows the rewards that were claimed together after the hunt. Begin plays the sound, picks the
 * view by the number of rewards and fills the list; the ship and the chest are drawn only if the
 * view has them. Collecting just closes the window and sends no claim.
 */
namespace Ostrel.Game.Windows;

/// <summary>What the quests of an ended hunt have still paid. It is booked already.</summary>
public sealed class TreasureHuntQuestsRewardsClaimAllController : Window<TreasureHuntQuestRewardsClaimAllData>
{
    private const string OpenChest = "chest_5";

    [Component] private Image? imgShip, imgChest;
    [Component] private IHaveInteraction btnCollect = null!;
    [Component] private ListControl lstItems = null!;

    public TreasureHuntQuestsRewardsClaimAllController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(TreasureHuntQuestRewardsClaimAllData data)
    {
        PlayFx(FxKey.ChestDestinationOpen);
        View.CurrentState = RewardCount.State(data.Rewards.Count);
        lstItems.Show<ItemsOfferReward>(data.Rewards);
        imgShip?.Picture.Show(Thumbnail.Ship, data.ShipModel);
        imgChest?.Picture.Show(Thumbnail.UI, OpenChest);
        MapButton(btnCollect, Close);
    }
}
