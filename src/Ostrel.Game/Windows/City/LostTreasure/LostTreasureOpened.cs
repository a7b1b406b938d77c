namespace Ostrel.Game.Windows;

/// <summary>Draws what the present chest of a lost treasure holds, and takes it when it closes.</summary>
public sealed class LostTreasureOpened : RewardsWindow<LostTreasureModel>
{
    [Component] private Label lblTitle = null!;
    [Component] private ListControl lstItems = null!;
    [Component] private Image imgChest = null!;

    private IReadOnlyList<IReward> _rewards = [];
    private VideoOffer? _video;

    protected override void Begin(LostTreasureModel treasure)
    {
        imgChest.Picture.Show(Thumbnail.UI, treasure.CurrentChest?.Thumbnail);
        lblTitle.Text = (treasure.CurrentChest?.NameLoc).Localized();
        _rewards = treasure.GenerateRewards(GameContext.PlayerModel.Level, GameContext.PlayerModel.XpNext);
        View.CurrentState = RewardCount.State(_rewards.Count);
        _video = ShowRewards<RewardRenderer>(lstItems, _rewards, VideoRewardPlacement.LostTreasure);
        _video.Offer(treasure.DefId);
    }

    protected override void OnClosing()
    {
        if (_video is not null && Data.CanBeOpened(GameContext.SynchronizedTime.Timestamp))
            new LostTreasureCollectCommand(Data, _rewards, _video.IsWatched).Execute();
    }
}
