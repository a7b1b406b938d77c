namespace Ostrel.Game.Windows;

/// <summary>The place that the player has reached. Closing takes the prize.</summary>
public sealed class LeaderBoardFinishedViewController : Window<LeaderBoardFinishedData>
{
    [Component] private IHaveText lblPlace = null!, lblInfo = null!;
    [Component] private IHaveInteraction btnOk = null!;

    public LeaderBoardFinishedViewController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(LeaderBoardFinishedData data)
    {
        View.CurrentState = data.Player.Rewards.Count == 0 ? "NO_REWARD" : "default";
        View.Fill(lblPlace, data.Player.Placement);
        View.Fill(lblInfo, data.Player.Placement);
        MapButton(btnOk, Close);
        MapListener(GameContext.LeaderBoard, LeaderBoardModelEvent.Changed, _ =>
        {
            if (!GameContext.LeaderBoard.CanClaim(data.Player))
                Drop();
        });
    }

    protected override void OnClosing()
    {
        if (!HasData || !GameContext.LeaderBoard.CanClaim(Data.Player))
            return;
        var player = Data.Player;
        new LeaderBoardClaimRewardsCommand(player).Execute();
        if (player.Rewards.Count > 0)
            GameContext.UI.Show(UIView.LeaderboardRewards, UILayerType.Alert, new LeaderBoardPrize(player.Rewards, player.Placement));
        if (Data.ReopenMainWindow)
            new LeaderBoardOpenCommand(Data.OpenedFromChallenges).Execute();
    }
}
