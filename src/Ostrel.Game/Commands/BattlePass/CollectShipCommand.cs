namespace Ostrel.Game.Commands;

/// <summary>Books a ship of the pass, made for the level at which the player began it.</summary>
public sealed class CollectShipCommand(int defId) : BaseCommand
{
    protected override void Run() => PendingRewards.Pay(
        [new GeneratedRewardData(ObjectType.Ship, defId, 1)], new RewardTerms(SourceType.BattlepassReward, GameContext.EventsModel.PlayerStartLevel));
}
