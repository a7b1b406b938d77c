namespace Ostrel.Game.Windows;

/// <summary>The chest that a ship has fetched, as a picture over a list. The ship is unloaded as it comes on the screen.</summary>
public abstract class SalvageCargo : RewardsWindow<ShipCargoModel>
{
    protected abstract Image Chest { get; }

    protected abstract ListControl List { get; }

    protected override void Begin(ShipCargoModel cargo)
    {
        PlayFx(FxKey.UiOpen);
        var place = (SalvageModel)cargo.MapLocation;
        var video = CreateOffer(place.VideoRewardPlacement);
        video.Offer(place.DefId, place.ObjectId);
        MapSignal(place.ChestRewardProvider.OnRewardsUpdate, Redraw);
        video.Settle(this, () => new UnloadWreckAndTreasureCommand(cargo, video.IsWatched, video.Multiplier).TryExecute());
    }

    protected override void Draw(ShipCargoModel cargo)
    {
        var place = (SalvageModel)cargo.MapLocation;
        if (place.ChestRewardProvider.Rewards is not { } rewards)
        {
            View.CurrentState = "LOADING";
            return;
        }
        Chest.Picture.Show(Thumbnail.UI, place.UiTexture);
        View.CurrentState = RewardCount.ChestState(rewards.Count);
        ShowRewards<WreckAndTreasureCargoItem>(List, rewards);
    }
}
