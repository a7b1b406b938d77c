namespace Ostrel.Game.Models;

/// <summary>One badge. Two with the same key mark the same thing.</summary>
public sealed class NotificationItem(NotificationType notificationType, ObjectType objectType, int id)
{
    public NotificationType NotificationType { get; } = notificationType;

    public ObjectType ObjectType { get; } = objectType;

    public int Id { get; } = id;

    /// <summary>The version of the content that it came with; 0 for none.</summary>
    public int VersionId { get; set; }

    /// <summary>0 for none.</summary>
    public int EventId { get; set; }

    public int State { get; set; }

    public bool IsUnseen => State == NotificationModel.Unseen;

    public string Key => GetKey(NotificationType, ObjectType, Id);

    public static string GetKey(NotificationType notificationType, ObjectType objectType, int id) => $"{notificationType}_{objectType}_{id}";

    public static string GetKeyFrom(INotification target) => GetKey(target.NotifType, target.ObjectType, target.NotifId);

    /// <summary>Whether it has the target's key, without making a text of either.</summary>
    public bool Marks(INotification target) =>
        Id == target.NotifId && ObjectType == target.ObjectType && NotificationType == target.NotifType;

    public override string ToString() => $"{Key}_{VersionId}_{EventId}_{State}";
}
