using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Commands;

/// <summary>Gives the player a list of rewards, with as many ships and captains as their amounts say. It queues nothing.</summary>
public sealed class AddRewardsCommand(IEnumerable<IReward>? rewards) : BaseCommand
{
    protected override void Run()
    {
        foreach (var reward in rewards ?? [])
        {
            if (Book(reward.ObjectType, reward.DefId, reward.Amount))
                continue;
            for (var i = 0; i < (int)reward.Amount; i++)
            {
                if (reward.ObjectType == ObjectType.Captain)
                    GameContext.CaptainsModel.AddCaptain(reward.DefId, reward.SourceType);
                else if (reward.ObjectType == ObjectType.Ship)
                    GameContext.VesselsModel.AddShip(reward.DefId, reward.SourceType);
            }
        }
    }
}
