namespace Ostrel.Game.Windows;

/// <summary>The place that the player has reached, and with it his prize. Its chest and the standings follow.</summary>
public sealed class LeaderBoardFinishedViewController : Window<LeaderBoardFinishedData>
{
    [Component] private IHaveText lblPlace = null!, lblInfo = null!;
    [Component] private IHaveInteraction btnOk = null!;

    private bool _isPaid;

    public LeaderBoardFinishedViewController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(LeaderBoardFinishedData data)
    {
        View.CurrentState = data.Player.Rewards.Count == 0 ? "NO_REWARD" : "default";
        View.Fill(lblPlace, data.Player.Placement);
        View.Fill(lblInfo, data.Player.Placement);
        MapButton(btnOk, Close);
        _isPaid = new LeaderBoardClaimRewardsCommand(data.Player).TryExecute();
    }

    protected override void OnClosing()
    {
        if (!_isPaid)
            return;
        if (Data.Player is { Rewards.Count: > 0 } player)
            GameContext.UI.Show(UIView.LeaderboardRewards, UILayerType.Alert, new LeaderBoardPrize(player.Rewards, player.Placement));
        if (GameContext.LeaderBoard.IsInShowTimePeriod(GameContext.SynchronizedTime.Timestamp))
            new LeaderBoardOpenCommand(Data.OpenedFromChallenges).Execute();
    }
}
