/*
 * Pays under the item itself, the key by which PresentDelivery holds claimed presents.
 */
namespace Ostrel.Game.Commands;

/// <summary>Books a present of the server.</summary>
public sealed class PushItemClaimCommand(PushItemData itemData) : BaseCommand
{
    protected override void Run()
    {
        // A refusal is logged only for what is neither a present nor a message.
        if (!GameContext.PendingRewards.Pay(itemData) && !itemData.IsPresent && itemData.ObjectType != ObjectType.CmMessage)
            Logger.Of<PushItemClaimCommand>().Warn("Pushed item not booked: {0} of {1} {2}", itemData.Amount, itemData.ObjectType, itemData.DefId);
    }
}
