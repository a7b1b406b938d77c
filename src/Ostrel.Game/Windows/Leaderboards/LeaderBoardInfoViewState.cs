/*
 * Fills the page with the competition's title, text and picture and lists the rewards for the
 * first place that suit the player's level. Everything is read anew at each Update.
 */
namespace Ostrel.Game.Windows;

/// <summary>What counts, and what the first place wins.</summary>
public sealed class LeaderBoardInfoViewState : BaseViewController, ILeaderBoardViewState
{
    [Component] private IHaveText lblTextFirst = null!, lblTextSecond = null!;
    [Component] private ListControl lstRewards = null!;
    [Component] private Image? imgPicture;

    public void Update(LeaderBoardModel model)
    {
        var level = GameContext.PlayerModel.Level;
        lblTextFirst.Text = model.InfoTitleLoc.Localized();
        lblTextSecond.Text = model.InfoTextLoc.Localized();
        imgPicture?.Picture.Show(Thumbnail.UI, ChallengesUtils.Settings?.GetText(SettingsDefinition.ChallengesLeaderboardChallengeImage));
        // The rows get the same level by which the list is filtered, and get it before Show.
        lstRewards.RendererContext = level;
        lstRewards.Show<ItemsOfferReward>(LeaderBoardModelUtils.FilterFirstPlaceRewardsByLevel(model.AllFirstPlaceRewards, level));
    }
}
