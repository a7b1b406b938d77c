using Ostrel.Game.Commands;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>A place rests. Gems or a video wake it; the window closes as soon as it is ready again.</summary>
public sealed class DestinationRefreshing : Window<MapLocationModel>
{
    [Component] private Label lblRefreshTime = null!, lblCost = null!;
    [Component] private Label? lblSlots;
    [Component] private Button btnSpeedup = null!, btnOk = null!;
    [Component] private Button? btnWatchAd;
    [Component] private Image imgMaterial = null!;

    private VideoRewardWrapper? _videoReward;

    public DestinationRefreshing() => AddTrait(KeyboardTrait.CloseStatic());

    private int TimeDiff => Data.IsRefreshing ? Data.RefreshEndTime - GameContext.SynchronizedTime.Timestamp : 0;

    protected override void Begin(MapLocationModel place)
    {
        var material = place.MaterialId;
        switch (place)
        {
            case EndlessContractorModel contractor:
                View.CurrentState = "ENDLESS_CONTRACTOR";
                View.Fill(lblSlots, place.Slots);
                material = contractor.GetRewards()?.FirstOrDefault(static reward => reward.ObjectType == ObjectType.Material)?.DefId ?? 0;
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
        lblCost.Text = UIText.Of(Price());
    }

    private int Price() => BussinessEquation.GetRefreshSpeedupCost(TimeDiff);

    private void OnBtnSpeedup() => GemPurchase.Ask(Id.ModelName, Price, BuyForGems);

    private void BuyForGems(int gems)
    {
        PlayFx(FxKey.UiClicked);
        new SpeedupRefreshDestinationCommand(gems, Data).Execute();
        Close();
    }

    private void AddVideoReward(string placement)
    {
        _videoReward ??= Own(new VideoRewardWrapper(placement));
        MapSignal(_videoReward.AvailabilityChanged, UpdateAvailability);
        MapSignal(_videoReward.Complete, OnVideoComplete);
        if (!_videoReward.IsEnabled())
            return;
        MapButton(btnWatchAd, OnBtnWatchAd);
        UpdateAvailability(_videoReward.IsAvailable());
    }

    private void UpdateAvailability(bool available) => View.SetSwitch("REWARD", available && Data.VideoReward);

    private void OnBtnWatchAd()
    {
        View.CurrentState = "PLAYING_ADDVERT";
        _videoReward!.Play(Data.DefId, Data.ObjectId);
    }

    private void OnVideoComplete(bool watched)
    {
        View.CurrentState = "NO_ADDVERT";
        if (watched)
            new SpeedupRefreshDestinationCommand(0, Data, watchedVideoReward: true).Execute();
        UpdateAvailability(!watched && _videoReward!.IsAvailable());
    }
}
