namespace Ostrel.Game.Commands;

/// <summary>A command that tells the server what it hands to the player.</summary>
public abstract class RewardCommand : GuardedCommand
{
    protected static List<ObjectTaskReward> ForTask(IEnumerable<IReward> rewards) =>
        [.. rewards.Select(static reward => new ObjectTaskReward(reward.ObjectType?.ToString() ?? "", reward.Amount, reward.DefId))];
}
