/*
 * Shows the chest for the reached place with the rewards in it, and hands them to the collecting
 * command while the window opens.
 */
namespace Ostrel.Game.Windows;

/// <summary>The chest with the prize of a competition.</summary>
public sealed class LeaderBoardRewardsViewController : Window<LeaderBoardPrize>
{
    [Component] private IHaveInteraction btnCollect = null!;
    [Component] private Image imgChest = null!;
    [Component] private ListControl lstItems = null!;

    public LeaderBoardRewardsViewController() => AddTrait(KeyboardTrait.CloseStatic()).ClosingSound = FxKey.ChestTake;

    protected override void Begin(LeaderBoardPrize prize)
    {
        View.CurrentState = RewardCount.State(prize.Rewards.Count);
        imgChest.Picture.Show(Thumbnail.UI, GameContext.LeaderBoard.GetChestImageByPlacement(prize.Placement));
        lstItems.RendererContext = GameContext.PlayerModel.Level;
        lstItems.Show<ItemsOfferReward>(prize.Rewards);
        MapButton(btnCollect, Close);
        // Collecting does not hang on the button, which merely closes: however the window is left,
        // the command has already run. Moving it to the click would change that.
        new CollectChestRewardCommand(prize.Rewards).Execute();
    }
}

public sealed record LeaderBoardPrize(IReadOnlyList<IReward> Rewards, int Placement);
