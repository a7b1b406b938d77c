/*
 * Confirms a finished result: notes the claim, holds the rewards, queues the task and announces
 * the change.
 */
namespace Ostrel.Game.Commands;

/// <summary>Takes note of the player's result. Its prize waits for the chest.</summary>
public sealed class LeaderBoardClaimRewardsCommand(LeaderBoardPlayerData playerToClaim) : GuardedCommand
{
    public override bool IsAllowed => GameContext.LeaderBoard.CanClaim(playerToClaim);

    protected override void Act()
    {
        // LeaderBoardUpdateCommand reuses a known entry of the same competition, so the claim is
        // noted on the entry itself.
        playerToClaim.ConfirmedAt = (int)SynchronizedTime.Device.GetUtcNow().ToUnixTimeSeconds();
        GameContext.PendingRewards.Hold(playerToClaim.Rewards, playerToClaim.Rewards, new RewardTerms(Source: null, ByAmount: true));
        Tasks.AddTask(new LeaderBoardClaimConfirmTask(playerToClaim.LeaderboardId));
        GameContext.LeaderBoard.DispatchChanged();
    }
}
