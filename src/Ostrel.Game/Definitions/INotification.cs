namespace Ostrel.Game.Definitions;

/// <summary>Something that can carry the badge of a new thing.</summary>
public interface INotification
{
    NotificationType NotifType { get; }

    int NotifId { get; }

    ObjectType ObjectType { get; }

    int VersionId => 0;

    int ContentVersionId => 0;

    int NotifEventId => 0;
}
