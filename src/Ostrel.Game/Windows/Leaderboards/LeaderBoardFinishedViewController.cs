/*
 * Tells the player his place and tries to claim his rewards as soon as the window opens. What
 * follows waits for OnClosing: the chest, if there is anything in it, and then the standings, if
 * their time to be shown is not over.
 */
namespace Ostrel.Game.Windows;

/// <summary>The place that the player has reached. The chest with his prize and the standings follow.</summary>
public sealed class LeaderBoardFinishedViewController : Window<LeaderBoardFinishedData>
{
    [Component] private IHaveText lblPlace = null!, lblInfo = null!;
    [Component] private IHaveInteraction btnOk = null!;

    /// <summary>Null while his result is not his to take.</summary>
    private IReadOnlyList<IReward>? _prize;

    public LeaderBoardFinishedViewController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(LeaderBoardFinishedData data)
    {
        View.CurrentState = data.Player.Rewards.Count == 0 ? "NO_REWARD" : "default";
        View.Fill(lblPlace, data.Player.Placement);
        View.Fill(lblInfo, data.Player.Placement);
        MapButton(btnOk, Close);
        _prize = new LeaderBoardClaimRewardsCommand(data.Player).TryExecute() ? data.Player.Rewards : null;
    }

    protected override void OnClosing()
    {
        // Null and empty differ: after a failed claim nothing follows, while a claimed result
        // without rewards skips the chest and can still lead to the standings.
        if (_prize is null)
            return;
        if (_prize.Count > 0)
            GameContext.UI.Show(UIView.LeaderboardRewards, UILayerType.Alert, new LeaderBoardPrize(_prize, Data.Player.Placement));
        if (GameContext.LeaderBoard.IsInShowTimePeriod(GameContext.SynchronizedTime.Timestamp))
            new LeaderBoardOpenCommand(Data.OpenedFromChallenges).Execute();
    }
}
