using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>A confirmation whose rewards the game works out itself, and names to the server.</summary>
public abstract class ContractRewardsCommand : RewardCommand
{
    protected static List<TaskReward> AsReported(IEnumerable<IReward> rewards) =>
        [.. rewards.Select(static reward => new TaskReward($"{reward.ObjectType}", reward.DefId, reward.Amount))];

    /// <summary>A ship or a captain is given once, whatever the amount.</summary>
    protected static void Pay(IEnumerable<IReward> rewards, string shipSource)
    {
        foreach (var reward in rewards)
            Grant(reward.ObjectType, reward.DefId, reward.Amount, shipSource);
    }
}
