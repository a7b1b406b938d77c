using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Commands;

/// <summary>Books what a new level brings. The server knows it already.</summary>
public sealed class ClaimLevelupCommand(LevelupDTO levelupDTO) : RewardCommand
{
    protected override void Run()
    {
        GameContext.PendingRewards.Remove(levelupDTO);
        foreach (var reward in levelupDTO.Rewards.Where(static reward => reward.IsGranted))
            Grant(reward.TypeId, reward.DefId, reward.Amount, SourceType.Reward);
    }
}
