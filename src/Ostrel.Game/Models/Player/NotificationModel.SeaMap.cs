namespace Ostrel.Game.Models;

/// <summary>Badges on the places of the sea map.</summary>
public sealed partial class NotificationModel
{
    private void CalculateSeaMap() => _items.ForEach(CleanPlace);

    private void CleanPlace(NotificationItem item)
    {
    }
}
