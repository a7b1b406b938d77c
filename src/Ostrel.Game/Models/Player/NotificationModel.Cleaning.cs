/*
 * Removes badges that have lost their reason, as the first step of a recalculation. DeleteOld
 * drops whole content versions at once, then checks the remaining badges one by one according to
 * the type of their object. Captain offers and owned things have their own tests.
 */
namespace Ostrel.Game.Models;

/// <summary>Badges whose things are no longer new, or no longer there.</summary>
public sealed partial class NotificationModel
{
    /// <summary>A copy, so that badges may go during the walk.</summary>
    private List<NotificationItem> NewestFirst() => [.. Enumerable.Reverse(_items)];

    private void DeleteOld()
    {
        var items = NewestFirst();
        // Badges without a version and those of the current one are spared. Distinct yields each
        // outdated version once, so one task is queued per version however many badges it has.
        foreach (var version in items.Select(static item => item.VersionId).Distinct().Except([NoVersion, _newContentVersion]))
        {
            // Without type and object, this one task stands for all badges of the version.
            GameContext.CommunicationStack.AddTask(new NotificationTask(NotificationTask.Remove) { VersionId = version });
            Log.Info("Delete version: {0}", version);
            _items.RemoveAll(item => item.VersionId == version);
        }
        foreach (var eventId in items.Select(static item => item.EventId).Distinct().Where(static id => id != NoEvent && !Events.IsActive(id)))
            Log.Info("Delete event: {0}", eventId);
        // A fresh copy is needed, because the earlier one still holds the badges that were just
        // removed by version.
        foreach (var item in NewestFirst())
        {
            if (item.ObjectType.IsMapLocation)
                CleanPlace(item);
            else if (item.ObjectType == ObjectType.Captain && item.NotificationType == NotificationType.Alert)
                CleanCaptainOffer(item);
            else if (item.NotificationType == NotificationType.Info && IsNoLongerOwned(item))
                RemoveNotificationInternal(item);
        }
    }

    private static bool IsNoLongerOwned(NotificationItem item) =>
        (item.ObjectType == ObjectType.Captain && GameContext.CaptainsModel.GetCaptain(item.Id) is null)
        || (item.ObjectType == ObjectType.Ship && GameContext.VesselsModel.GetShip(item.Id) is null);

    private void CleanCaptainOffer(NotificationItem item)
    {
        // A missing definition is expected here and handled by deleting the badge, so the lookup
        // is told not to log it.
        if (GameContext.Definitions.GetDefinition<CaptainDefinition>(ObjectType.Captain, item.Id, logMissingDefinition: false) is not { } captain)
        {
            DeleteInternal(item);
            return;
        }
        // An unseen badge of an event captain stays while the shop shows him. Any other captain
        // alert, a seen one of an event captain included, stays only while he is in the rotation.
        var onOffer = captain.EventId != NoEvent && item.IsUnseen
            ? captain.VisibleInShop(GameContext.PlayerFigures)
            : GameContext.CaptainsModel.RotatedCaptains.Contains(captain);
        if (!onOffer)
            RemoveNotificationInternal(item);
    }
}
