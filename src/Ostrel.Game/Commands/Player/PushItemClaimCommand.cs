using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Commands;

/// <summary>Books a present of the server.</summary>
public sealed class PushItemClaimCommand(PushItemData itemData, int playerLevel) : RewardCommand
{
    protected override void Run()
    {
        GameContext.PendingRewards.Remove(itemData);
        if (itemData.ObjectType == ObjectType.CmMessage)
            return;
        if (!itemData.IsPresent)
            Logger.Of<PushItemClaimCommand>().Warn("Pushed item not booked: {0} of {1} {2}", itemData.Amount, itemData.ObjectType, itemData.DefId);
        else if (itemData.ObjectType == ObjectType.Captain)
            GameContext.CaptainsModel.AddCaptain(itemData.DefId, SourceType.Reward, bonusAmount: itemData.BonusAmount);
        else
            Grant(itemData.ObjectType, itemData.DefId, itemData.Amount, SourceType.Reward, shipLevel: playerLevel);
    }
}
