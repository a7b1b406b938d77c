namespace Ostrel.Game.Commands;

/// <summary>Takes the result of a place of the sea map that has got all it asked for. What does not wait is refused, so nothing is paid twice.</summary>
public abstract class ClaimPlaceCommand(MapLocationModel place) : GuardedCommand
{
    public override bool IsAllowed => place.GetConfirmationPending(Now);

    protected static List<TaskReward> AsReported(IEnumerable<IReward> rewards) =>
        [.. rewards.Select(static reward => new TaskReward($"{reward.ObjectType}", reward.DefId, reward.Amount))];

    /// <summary>A ship or a captain is given once, whatever the amount.</summary>
    protected static void Pay(IEnumerable<IReward> rewards, string shipSource) => PendingRewards.Pay(rewards, new RewardTerms(shipSource));

    protected override void Refuse() => Logger.Of(GetType()).Warn("There is nothing to claim at {0} {1}.", place.ObjectType, place.UniqueId);
}
