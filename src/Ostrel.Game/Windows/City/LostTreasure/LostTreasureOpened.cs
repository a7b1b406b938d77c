/*
 * Generates the rewards once and uses that same list for the layout state, the items shown and the
 * collect command, so that what is taken matches what was shown.
 */
namespace Ostrel.Game.Windows;

/// <summary>Draws what the present chest of a lost treasure holds, and takes it.</summary>
public sealed class LostTreasureOpened : RewardsWindow<LostTreasureModel>
{
    [Component] private Label lblTitle = null!;
    [Component] private ListControl lstItems = null!;
    [Component] private Image imgChest = null!;

    protected override void Begin(LostTreasureModel treasure)
    {
        imgChest.Picture.Show(Thumbnail.UI, treasure.CurrentChest?.Thumbnail);
        lblTitle.Text = (treasure.CurrentChest?.NameLoc).Localized();
        var rewards = treasure.GenerateRewards(GameContext.PlayerModel.Level, GameContext.PlayerModel.XpNext);
        View.CurrentState = RewardCount.State(rewards.Count);
        ShowRewards<RewardRenderer>(lstItems, rewards);
        var video = CreateOffer(VideoRewardPlacement.LostTreasure);
        video.Offer(treasure.DefId);
        // The lambda reads IsWatched only when it runs, so a video watched after this point still
        // counts.
        video.Settle(this, () => new LostTreasureCollectCommand(treasure, rewards, video.IsWatched).TryExecute());
    }
}
