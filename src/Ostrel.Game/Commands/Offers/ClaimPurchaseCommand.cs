using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Commands;

/// <summary>Books the gems and the ship that the store has sold.</summary>
public sealed class ClaimPurchaseCommand(int gems, RewardDefinition? ship = null, int shipLevel = 0) : RewardCommand
{
    private IEnumerable<IReward> Rewards
    {
        get
        {
            if (ship is not null)
                yield return new GeneratedRewardData(ObjectType.Ship, ship.ObjectDefId, 1);
            if (gems > 0)
                yield return new GeneratedRewardData(ObjectType.Material, Material.Gem, gems);
        }
    }

    /// <summary>Keeps the goods safe while a window shows them.</summary>
    public ClaimPurchaseCommand Reserve()
    {
        GameContext.PendingRewards.Add(this, Rewards, shipLevel);
        return this;
    }

    protected override void Run()
    {
        GameContext.PendingRewards.Remove(this);
        foreach (var reward in Rewards)
            Grant(reward.ObjectType, reward.DefId, reward.Amount, SourceType.Reward, shipLevel: shipLevel);
    }
}
