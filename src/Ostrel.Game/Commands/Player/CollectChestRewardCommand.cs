namespace Ostrel.Game.Commands;

/// <summary>Books what an opened chest held. The command that earned the chest has told the server.</summary>
/// <param name="rewards">The very list of the chest, under which it is held.</param>
public sealed class CollectChestRewardCommand(IReadOnlyList<IReward> rewards) : BaseCommand
{
    protected override void Run() => GameContext.PendingRewards.Pay(rewards);
}
