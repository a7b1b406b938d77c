/*
 * Counts down until a place is ready and offers to shorten the wait. Begin picks the view state by
 * the kind of place, adds a video offer for two of the kinds and starts a redraw every second.
 * Draw updates time and price and closes the window when nothing is left to wait for, so gems, a
 * video or plain waiting can all end it.
 */
namespace Ostrel.Game.Windows;

/// <summary>A place rests. Gems or a video wake it; the window closes as soon as it is ready again.</summary>
public sealed class DestinationRefreshing : Window<MapLocationModel>
{
    [Component] private Label lblRefreshTime = null!, lblCost = null!;
    [Component] private Label? lblSlots;
    [Component] private Button btnSpeedup = null!, btnOk = null!;
    [Component] private Image imgMaterial = null!;

    public DestinationRefreshing()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(new LeavesWithPlace(this, () => Data));
    }

    /// <summary>
    /// Seconds left: an end at 1000 with the clock at 940 gives 60. A place that is not refreshing
    /// gives 0, which makes Draw close the window.
    /// </summary>
    private int TimeDiff => Data.IsRefreshing ? Data.RefreshEndTime - GameContext.SynchronizedTime.Timestamp : 0;

    protected override void Begin(MapLocationModel place)
    {
        var material = place.MaterialId;
        switch (place)
        {
            case EndlessContractorModel contractor:
                View.CurrentState = "ENDLESS_CONTRACTOR";
                View.Fill(lblSlots, place.Slots);
                // Endless contractors show the first material among their rewards in place of
                // their own material; 0 means there is none.
                material = contractor.GetRewards().FirstOrDefault(static reward => reward.ObjectType == ObjectType.Material)?.DefId ?? 0;
                AddVideoReward(VideoRewardPlacement.EndlessContractorRefresh);
                break;
            case UpgradeableModel:
                View.CurrentState = "UPGRADEABLE";
                AddVideoReward(VideoRewardPlacement.UpgradeableRefresh);
                break;
            case RefresheableModel:
                View.CurrentState = "REFRESHEABLE";
                break;
        }
        // With 0 the picture is left as it is.
        if (material != 0)
            imgMaterial.Picture.ShowMaterial(material);
        MapButton(btnSpeedup, OnBtnSpeedup);
        MapButton(btnOk, Close);
        MapTrigger(Redraw, 1, repeat: true);
    }

    protected override void Draw(MapLocationModel place)
    {
        if (TimeDiff < 1)
        {
            Close();
            return;
        }
        lblRefreshTime.Text = Utils.CreateEventTimeString(0, TimeDiff);
        lblCost.Text = Utils.FormatNumber(Price());
    }

    /// <summary>
    /// Handed to the purchase as a method, not as a number, since the price follows the time left
    /// and falls out of date while the player decides.
    /// </summary>
    private int Price() => BussinessEquation.GetRefreshSpeedupCost(TimeDiff);

    private void OnBtnSpeedup() => GemPurchase.Ask(GemPurchase.NoMoreWaiting(Data.NameLoc), Id.ModelName, Price, BuyForGems);

    private void BuyForGems(int gems)
    {
        PlayFx(FxKey.UiClicked);
        new SpeedupRefreshDestinationCommand(gems, Data).Execute();
        Close();
    }

    private void AddVideoReward(string placement) =>
        Own(new VideoOffer(View, placement, OnVideoWatched, () => Data.VideoReward)).Offer(Data.DefId, Data.ObjectId);

    /// <summary>
    /// Costs no gems and does not close the window itself; the next redraw does so if the wait is
    /// over. The multiplier has no effect here.
    /// </summary>
    private void OnVideoWatched(double multiplier) => new SpeedupRefreshDestinationCommand(0, Data, watchedVideoReward: true).TryExecute();
}
