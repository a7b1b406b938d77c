using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>A confirmation whose rewards the game works out itself, and names to the server.</summary>
public abstract class ContractRewardsCommand : BaseCommand
{
    protected static List<TaskReward> ForTask(IEnumerable<IReward> rewards) =>
        [.. rewards.Select(static reward => new TaskReward($"{reward.ObjectType}", reward.DefId, reward.Amount))];

    /// <summary>A ship or a captain is given once, whatever the amount.</summary>
    protected static void Pay(IEnumerable<IReward> rewards, string shipSource)
    {
        foreach (var reward in rewards)
        {
            if (reward.ObjectType == ObjectType.Captain)
                GameContext.CaptainsModel.AddCaptain(reward.DefId, SourceType.Reward);
            else if (reward.ObjectType == ObjectType.Ship)
                GameContext.VesselsModel.AddShip(reward.DefId, shipSource);
            else
                Book(reward.ObjectType, reward.DefId, reward.Amount);
        }
    }
}
