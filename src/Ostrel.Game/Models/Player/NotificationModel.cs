/*
 * Keeps the list of badges, answers questions about it and reports each change both to the
 * communication stack and to listeners. Changes go through CreateInternal, DeleteInternal and
 * SetState, which send a task at once; only redundant items dropped by CreateNotification wait in
 * _notificationQueue for the next tick. Listeners are told separately: a change raises
 * _dispatchUpdate, and DispatchUpdate turns whatever has gathered into one event, either at the
 * end of a public call or on the ticker.
 */
namespace Ostrel.Game.Models;

/// <summary>
/// The badges on all that the player has not looked at yet. A plain one goes when it is seen; one that would otherwise
/// be worked out again stays in the list as seen.
/// </summary>
public sealed partial class NotificationModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    public const int NoVersion = 0;
    public const int NoEvent = 0;
    public const int Unseen = 0;
    public const int Seen = 1;

    private static readonly Logger Log = Logger.Of<NotificationModel>();

    /// <summary>
    /// Read by RemoveNotificationInternal. If a type were missing here, its plain item would be
    /// deleted when seen, and the next CreateNotification would find none and show the badge as new
    /// again.
    /// </summary>
    private static readonly ObjectType[] KeptWhenSeen =
    [
        ObjectType.Shipwreck,
        ObjectType.SocialContractor,
        ObjectType.BoardContractCycle,
        ObjectType.DecorationSkinGeneral,
        ObjectType.DecorationSkinTimeLimited,
    ];

    private readonly List<NotificationItem> _items = [];
    /// <summary>
    /// Removals only, filled by CreateNotification and emptied by ProcessTasksQueue.
    /// </summary>
    private readonly List<NotificationTask> _notificationQueue = [];
    private int _newContentVersion = GameContext.ContentSettings.NewContentVersion;
    /// <summary>
    /// Raised by changes and lowered by DispatchUpdate, so many changes between two calls cost one
    /// event.
    /// </summary>
    private bool _dispatchUpdate;
    /// <summary>
    /// Becomes HasNew of the next event; set when an item is created or turned back to unseen.
    /// </summary>
    private bool _hasNew;

    /// <param name="force">Shows a badge again that was seen.</param>
    public void CreateNotification(INotification target, bool force = false)
    {
        // Negative event ids count as no event: -1 becomes 0.
        var eventId = Math.Max(target.NotifEventId, NoEvent);
        var version = target.ObjectType == ObjectType.Ship ? target.ContentVersionId : target.VersionId;
        // The lower bound matters when the setting is 0: a target of version 0 would equal it, yet
        // is not new content.
        var isNewContent = version == _newContentVersion && version >= 1;
        NotificationItem? existing = null;
        // FindAll gives a separate list, so items can be removed from _items inside the loop.
        foreach (var item in _items.FindAll(item => item.Marks(target)))
        {
            // Decides whether a marked item is good enough to stay. For an event target it must
            // belong to an event; for new content without an event it must carry a version; for a
            // plain target anything will do. With new content version 7, an item of version 0 is
            // dropped and one of version 7 is created in its place, while an item already at 7
            // stays.
            if (eventId != NoEvent ? item.EventId != NoEvent : !isNewContent || item.VersionId != NoVersion)
            {
                existing = item;
                continue;
            }
            Log.Info("Delete redundant: {0}", item);
            _items.Remove(item);
            // TaskFrom copies the values now, so the task stays complete although the item has
            // left the list.
            _notificationQueue.Add(TaskFrom(item, NotificationTask.Remove));
        }
        if (existing is null)
        {
            // An event takes precedence over a version: new content that belongs to an event is
            // stored with the event id and NoVersion.
            CreateInternal(new NotificationItem(target.NotifType, target.ObjectType, target.NotifId)
            {
                EventId = eventId,
                VersionId = eventId == NoEvent && isNewContent ? version : NoVersion,
            });
        }
        else if (force && !existing.IsUnseen)
        {
            MarkUnseen(existing);
        }
        else
        {
            // A badge that is already there is left alone, seen or not, so repeated calls don't
            // bring back what the player has looked at.
            return;
        }
        DispatchUpdate();
    }

    /// <summary>The player has seen the target.</summary>
    public void RemoveNotification(INotification target)
    {
        // Runs backwards because RemoveNotificationInternal may take the item out of _items, which
        // shifts only the indexes already visited.
        for (var i = _items.Count - 1; i >= 0; i--)
        {
            if (_items[i].Marks(target))
                RemoveNotificationInternal(_items[i]);
        }
        DispatchUpdate();
    }

    /// <summary>Whether a badge is to be shown on the target.</summary>
    public bool HasNotification(INotification target)
    {
        foreach (var item in _items)
        {
            if (item.IsUnseen && item.Marks(target))
                return true;
        }
        return false;
    }

    /// <summary>Whether the target has a badge, seen or not.</summary>
    public bool HasNotificationItem(INotification target) => GetNotificationItem(target) is not null;

    public NotificationItem? GetNotificationItem(INotification target)
    {
        foreach (var item in _items)
        {
            if (item.Marks(target))
                return item;
        }
        return null;
    }

    public int CountNotifications(NotificationType notifType, ObjectType objectType) => CountUnseen(notifType, objectType, static _ => true);

    public int CountContentNotifications(NotificationType notifType, ObjectType objectType) =>
        CountUnseen(notifType, objectType, item => item.VersionId == _newContentVersion);

    /// <summary>Of one event, or of all.</summary>
    public int CountEventNotifications(NotificationType notifType, ObjectType objectType, int eventId = NoEvent) =>
        CountUnseen(notifType, objectType, item => eventId == NoEvent ? item.EventId != NoEvent : item.EventId == eventId);

    /// <summary>A null type and a missing value match anything; -1 when nothing matches.</summary>
    public int GetNotificationItemIndex(
        NotificationType notifType, ObjectType objectType, int? id = null, int? version = null, int? eventId = null, int? state = null) =>
        _items.FindIndex(item =>
            (notifType == NotificationType.NullType || item.NotificationType == notifType)
            && (objectType == ObjectType.NullType || item.ObjectType == objectType)
            && item.Id == (id ?? item.Id)
            && item.VersionId == (version ?? item.VersionId)
            && item.EventId == (eventId ?? item.EventId)
            && item.State == (state ?? item.State));

    public string ListAllItems() => string.Join('\n', _items);

    public void MarkSeen(NotificationItem item) => SetState(item, Seen);

    public void MarkUnseen(NotificationItem item) => SetState(item, Unseen);

    /// <summary>Announces all changes since the last announcement as one.</summary>
    public void DispatchUpdate()
    {
        if (!_dispatchUpdate)
            return;
        // Both flags are reset before the event goes out, so a change made by a listener is kept
        // for the next announcement instead of being wiped.
        _dispatchUpdate = false;
        var update = new NotificationModelEvent(NotificationModelEvent.Update) { HasNew = _hasNew };
        _hasNew = false;
        DispatchEvent(update);
    }

    private static NotificationTask TaskFrom(NotificationItem item, string action) => new(action)
    {
        NotificationType = item.NotificationType,
        ObjectType = item.ObjectType,
        ObjectId = item.Id,
        VersionId = item.VersionId,
        EventId = item.EventId,
        State = item.State,
    };

    private static void Send(NotificationItem item, string action) => GameContext.CommunicationStack.AddTask(TaskFrom(item, action));

    /// <summary>
    /// Counts objects and not items: unseen items with the ids 4, 4 and 9 give 2.
    /// </summary>
    private int CountUnseen(NotificationType notifType, ObjectType objectType, Func<NotificationItem, bool> fits) => _items
        .Where(item => item.IsUnseen && item.NotificationType == notifType && item.ObjectType == objectType && fits(item))
        .DistinctBy(static item => item.Id)
        .Count();

    private void CreateInternal(NotificationItem item)
    {
        Log.Info("Create notification: {0}", item);
        _items.Add(item);
        Send(item, NotificationTask.Create);
        _dispatchUpdate = _hasNew = true;
    }

    private void RemoveNotificationInternal(NotificationItem item)
    {
        // Only an item without version and event, and of a type not in KeptWhenSeen, is deleted.
        // Others turn to Seen and stay, so CreateNotification still finds them. One that is seen
        // already is skipped, which avoids a needless Update task.
        if (item is { VersionId: NoVersion, EventId: NoEvent } && !KeptWhenSeen.Contains(item.ObjectType))
        {
            DeleteInternal(item);
            _dispatchUpdate = true;
        }
        else if (item.IsUnseen)
        {
            MarkSeen(item);
        }
    }

    /// <summary>
    /// Unlike CreateInternal and SetState this doesn't raise _dispatchUpdate; a caller that wants
    /// the deletion announced has to do so.
    /// </summary>
    private void DeleteInternal(NotificationItem item)
    {
        Log.Info("Delete notification: {0}", item);
        _items.Remove(item);
        Send(item, NotificationTask.Remove);
    }

    private void SetState(NotificationItem item, int state)
    {
        item.State = state;
        Log.Info("Update notification: {0}", item);
        Send(item, NotificationTask.Update);
        _dispatchUpdate = true;
        // Or-ed in, so marking one item as seen doesn't hide that another became new since the
        // last event.
        _hasNew |= item.IsUnseen;
    }

    /// <summary>
    /// Picks up changes that no DispatchUpdate followed, such as a direct call of MarkSeen.
    /// </summary>
    private void DispatchTimedUpdate(double delta) => DispatchUpdate();

    /// <summary>Sorted, removals that differ only in their object reach the queue side by side and travel as one.</summary>
    private void ProcessTasksQueue(double delta)
    {
        if (_notificationQueue.Count == 0)
            return;
        // Ordinal comparison keeps the order independent of the player's culture, and OrderBy
        // leaves tasks with equal keys in the order they were queued.
        foreach (var task in _notificationQueue.OrderBy(static task => task.MergeKey, StringComparer.Ordinal))
            GameContext.CommunicationStack.AddTask(task);
        _notificationQueue.Clear();
    }
}

public sealed class NotificationModelEvent(EventType<NotificationModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<NotificationModelEvent> Update = new("NotificationModelEvent.update");

    /// <summary>Some badge has come, and not only gone.</summary>
    public bool HasNew { get; init; }
}
