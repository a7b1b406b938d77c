namespace Ostrel.Game.Commands;

/// <summary>Gives the player a list of rewards, with as many ships and captains as their amounts say. It queues nothing.</summary>
public sealed class AddRewardsCommand(IEnumerable<IReward>? rewards) : BaseCommand
{
    protected override void Run() => PendingRewards.Pay(rewards ?? [], new RewardTerms(Source: null, ByAmount: true));
}
