using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Commands;

/// <summary>Books a ship of the pass, made for the level at which the player began it.</summary>
public sealed class CollectShipCommand(int defId) : RewardCommand
{
    protected override void Run() =>
        Grant(ObjectType.Ship, defId, 1, SourceType.BattlepassReward, shipLevel: GameContext.EventsModel.PlayerStartLevel);
}
