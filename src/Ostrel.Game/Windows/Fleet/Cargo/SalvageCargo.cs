namespace Ostrel.Game.Windows;

/// <summary>The chest that a ship has fetched, as a picture over a list. Closing the window unloads the ship.</summary>
public abstract class SalvageCargo : RewardsWindow<ShipCargoModel>
{
    /// <summary>There is none while the contents are unknown.</summary>
    private VideoOffer? _video;

    protected abstract Image Chest { get; }

    protected abstract ListControl List { get; }

    private SalvageModel Place => (SalvageModel)Data.MapLocation;

    protected override void Begin(ShipCargoModel cargo)
    {
        PlayFx(FxKey.UiOpen);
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
            new UnloadWreckAndTreasureCommand(Data, _video?.IsWatched ?? false, _video?.Multiplier ?? 1).Execute();
    }

    private void AddRewards()
    {
        UnmapSignal(Place.ChestRewardProvider.OnRewardsUpdate, AddRewards);
        var rewards = Place.ChestRewardProvider.Rewards!;
        Chest.Picture.Show(Thumbnail.UI, Place.UiTexture);
        View.CurrentState = RewardCount.ChestState(rewards.Count);
        _video = ShowRewards<WreckAndTreasureCargoItem>(List, rewards, Place.VideoRewardPlacement);
        _video.Offer(Place.DefId, Place.ObjectId);
    }
}
