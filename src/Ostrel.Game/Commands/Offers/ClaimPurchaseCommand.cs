/*
 * Pays for a store purchase in one call, with the ship first, if there is one, as a single piece
 * at shipLevel.
 */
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
            // With 0 gems no gem reward is made, so a ship sold alone books only itself.
            if (gems > 0)
                yield return new GeneratedRewardData(ObjectType.Material, Material.Gem, gems);
        }
    }

    protected override void Run() => PendingRewards.Pay(Rewards, new RewardTerms(SourceType.Reward, shipLevel));
}
