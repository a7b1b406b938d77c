namespace Ostrel.Game.Commands;

/// <summary>Takes the badges off the skins that the player has seen in the shop.</summary>
public sealed class DecorationsMarkAsSeenCommand(string slotKey, IReadOnlyCollection<int> skinDefIds) : DecorationCommand(slotKey)
{
    protected override void Act()
    {
        if (skinDefIds.Count == 0)
            return;
        var badges = GameContext.NotificationModel;
        foreach (var skin in skinDefIds.Select(Slot.GetSkinByDefId).OfType<DecorationSkinDefinition>())
        {
            badges.RemoveNotification(skin.GeneralNotification);
            badges.RemoveNotification(skin.TimelimitedNotification);
        }
        badges.Recalculate();
    }
}
