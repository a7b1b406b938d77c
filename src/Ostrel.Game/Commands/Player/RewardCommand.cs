using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>A command that hands rewards to the player. What it has no use for, and what has no definition, is left out.</summary>
public abstract class RewardCommand : BaseCommand
{
    /// <summary>Books a reward of any kind. Of ships and captains it gives <paramref name="count"/>, whatever the amount.</summary>
    /// <param name="shipLevel">The player's level that a ship is made for, where that is not the usual one.</param>
    protected static void Grant(
        ObjectType? type, int defId, double amount, string? shipSource, int count = 1, int? shipLevel = null, string? captainSource = SourceType.Reward)
    {
        if (Book(type, defId, amount))
            return;
        for (var i = 0; i < count; i++)
        {
            if (type == ObjectType.Captain)
                GameContext.CaptainsModel.AddCaptain(defId, captainSource);
            else if (type == ObjectType.Ship && GameContext.VesselsModel.AddShip(defId, shipSource) is { } ship && shipLevel is { } level)
                ship.FidLevel = level;
        }
    }

    protected static List<ObjectTaskReward> ForTask(IEnumerable<IReward> rewards) =>
        [.. rewards.Select(static reward => new ObjectTaskReward(reward.ObjectType?.ToString() ?? "", reward.Amount, reward.DefId))];
}
