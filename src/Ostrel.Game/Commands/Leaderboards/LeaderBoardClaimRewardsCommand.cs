namespace Ostrel.Game.Commands;

/// <summary>Takes note of the player's result, and books its prize.</summary>
public sealed class LeaderBoardClaimRewardsCommand(LeaderBoardPlayerData playerToClaim) : GuardedCommand
{
    public override bool IsAllowed => GameContext.LeaderBoard.CanClaim(playerToClaim);

    protected override void Act()
    {
        playerToClaim.ConfirmedAt = (int)SynchronizedTime.Device.GetUtcNow().ToUnixTimeSeconds();
        new AddRewardsCommand(playerToClaim.Rewards).Execute();
        Tasks.AddTask(new LeaderBoardClaimConfirmTask(playerToClaim.LeaderboardId));
        GameContext.LeaderBoard.DispatchChanged();
    }
}
