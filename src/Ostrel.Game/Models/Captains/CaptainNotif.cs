namespace Ostrel.Game.Models;

/// <summary>A badge of the tavern that belongs to no single captain.</summary>
public sealed record CaptainNotif(int NotifId) : INotification
{
    public NotificationType NotifType => NotificationType.Alert;

    public ObjectType ObjectType => ObjectType.CaptainNew;
}
