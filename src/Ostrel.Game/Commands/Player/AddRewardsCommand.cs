using Ostrel.Game.Definitions;

namespace Ostrel.Game.Commands;

/// <summary>Gives the player a list of rewards, with as many ships and captains as their amounts say. It queues nothing.</summary>
public sealed class AddRewardsCommand(IEnumerable<IReward>? rewards) : RewardCommand
{
    protected override void Run()
    {
        foreach (var reward in rewards ?? [])
            Grant(reward.ObjectType, reward.DefId, reward.Amount, reward.SourceType, (int)reward.Amount, captainSource: reward.SourceType);
    }
}
