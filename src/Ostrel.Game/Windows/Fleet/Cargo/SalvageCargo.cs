using Devari2D;
using Ostrel.Game.Commands;
using Ostrel.Game.Models;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>The chest that a ship has fetched, as a picture over a list. Closing the window unloads the ship.</summary>
public abstract class SalvageCargo : Window<ShipCargoModel>
{
    private readonly UISignal1<object?> _listUpdateSignal = new();
    private List<AnimatedReward> _rewards = [];
    private VideoOffer _video = null!;

    protected SalvageCargo() => AddTrait(KeyboardTrait.CloseStatic("btnCollect")).ClosingSound = FxKey.ChestTake;

    protected abstract Image Chest { get; }

    protected abstract ListControl List { get; }

    private SalvageModel Place => (SalvageModel)Data.MapLocation;

    protected override void Begin(ShipCargoModel cargo)
    {
        PlayFx(FxKey.UiOpen);
        List.ControlSignal = _listUpdateSignal;
        _video = Own(new VideoOffer(View, Place.VideoRewardPlacement, OnWatched));
        if (Place.ChestRewardProvider.Rewards is not null)
        {
            AddRewards();
            return;
        }
        View.CurrentState = "LOADING";
        MapSignal(Place.ChestRewardProvider.OnRewardsUpdate, AddRewards);
    }

    protected override void OnClosing()
    {
        if (HasData)
            new UnloadWreckAndTreasureCommand(Data, _video.IsWatched, _video.Multiplier).Execute();
    }

    private void AddRewards()
    {
        UnmapSignal(Place.ChestRewardProvider.OnRewardsUpdate, AddRewards);
        _rewards = AnimatedReward.CreateAnimatedItemsList(Place.ChestRewardProvider.Rewards!);
        Chest.Picture.Show(Thumbnail.UI, Place.UiTexture);
        View.CurrentState = _rewards.Count switch
        {
            2 => "TWO_ITEMS",
            3 => "THREE_ITEMS",
            4 => "FOUR_ITEMS",
            5 => "FIVE_ITEMS",
            _ => "default",
        };
        List.Show<WreckAndTreasureCargoItem>(_rewards);
        _video.Offer(Place.DefId, Place.ObjectId);
    }

    private void OnWatched(double multiplier) =>
        MapTween(AnimateDataProvider.Start(_rewards, AnimateDataProvider.CountTime, multiplier, _listUpdateSignal));
}
