namespace Ostrel.Game.Commands;

/// <summary>Books the gems and the ship that the store has sold.</summary>
public sealed class ClaimPurchaseCommand(int gems, RewardDefinition? ship = null, int shipLevel = 0) : BaseCommand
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

    /// <summary>To be called as the window that shows the goods opens.</summary>
    public ClaimPurchaseCommand Reserve()
    {
        GameContext.PendingRewards.Hold(this, Rewards, new RewardTerms(SourceType.Reward, shipLevel));
        return this;
    }

    protected override void Run() => GameContext.PendingRewards.Pay(this);
}
