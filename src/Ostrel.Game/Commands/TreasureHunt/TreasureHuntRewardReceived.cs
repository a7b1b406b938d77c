namespace Ostrel.Game.Commands;

/// <summary>Fills the chest that has waited longest. An empty one counts too, or its window would get the next one's contents.</summary>
public sealed class TreasureHuntRewardReceived(JsonView data) : TreasureHuntCommand
{
    protected override void Act()
    {
        var chests = GameContext.TreasureHuntRewards;
        chests.AddChestSetRewards(RewardRows.Read(data.Object("rewards")?.Array("item") ?? []));
        chests.DispatchEvent(new TreasureHuntRewardsModelEvent(TreasureHuntRewardsModelEvent.Changed));
    }
}
