/*
 * Decides which places of the sea map deserve a badge. The Calculate methods hand each object to
 * Settle together with its condition, while CleanPlace starts from an existing item and looks up
 * its place again.
 */
namespace Ostrel.Game.Models;

/// <summary>Badges on the places of the sea map.</summary>
public sealed partial class NotificationModel
{
    private static bool IsOpen(MapLocationModel place) => place is { IsHidden: false, Done: false, IsLocked: false };

    private void CalculateShipwreck()
    {
        foreach (var wreck in GameContext.MapModel.GetLocations(ObjectType.Shipwreck))
            Settle(wreck, !wreck.IsHidden);
    }

    private void CalculateSocialContracts()
    {
        foreach (var contractor in GameContext.SocialContracts.GetContractors())
            Settle(contractor, contractor is { IsHidden: false, Done: false } && Now >= contractor.Activate);
    }

    private void CalculateMapLocations()
    {
        foreach (var place in LocationRules.AllPlaces.Where(EventOrVersion))
            Settle(place, IsOpen(place) && PlayerLevel >= place.ReqPlayerLevel);
    }

    private void CleanPlace(NotificationItem item)
    {
        // A place that can't be found loses its item outright. One that is merely not open goes
        // through RemoveNotificationInternal, which keeps a shipwreck or a contractor as seen.
        if (LocationRules.Find(item.ObjectType, item.Id) is not { } place)
            DeleteInternal(item);
        else if (!IsOpen(place) || place.ReqPlayerLevel > PlayerLevel || (place is SocialContractorModel contractor && contractor.Activate >= Now))
            RemoveNotificationInternal(item);
    }
}
