/*
 * Reacts to ships that offers bring, and keeps what depends on the subscription in step with it. A
 * subscription that begins or ends, or becomes available while none is active, leads to
 * UpdateSubscription. That method works out captains, storage bonus and ship afresh from the
 * current time, then sets the alarm for the next end, so it can be called repeatedly.
 */
namespace Ostrel.Game.Windows;

/// <content>Visiting ships and the subscription's benefits.</content>
public sealed partial class ModelsController
{
    /// <summary>Of the subscription's ship while it lies at the quay only to be looked at.</summary>
    private const int ShipOnShow = -1;

    /// <summary>
    /// Set anew by each UpdateSubscription and disposed with the controller.
    /// </summary>
    private readonly Alarm _subscriptionEnd = new(GameContext.Subscription.DispatchExpired);

    private static void OnOffersShipAdded(OffersModelEvent added)
    {
        // Just the first ship is looked at, so the event must carry at least one. An items offer
        // that GetItemOffer does not find activates nothing.
        var ship = added.Ships[0];
        if (ship.SourceType == SourceType.ItemsOffer && GameContext.OffersModel.GetItemOffer(ship.OfferId) is { } offer)
            new ActivateItemsOfferCommand(offer).Execute();
        else if (ship.SourceType == SourceType.MerchantOffer)
            new ActivateMerchantOfferCommand(ship.OfferId).Execute();
    }

    private static void OnVintageShipChosen(OffersModelEvent chosen) =>
        new ActivateVintageOfferCommand(chosen.VintageChoice!.DefId, chosen.VintageChoice.ObjectId).Execute();

    private static void UpdateSubscriptionCaptain() =>
        GameContext.CaptainsModel.UpdateSubscriptionCaptain(GameContext.Subscription.GetCaptainDefIds(Now));

    /// <summary>The subscription's ship grows with the player, comes and goes with the subscription, and changes only in the harbour.</summary>
    private static void UpdateSubscriptionShip()
    {
        var (subscription, vessels) = (GameContext.Subscription, GameContext.VesselsModel);
        var ship = vessels.GetSubscriptionShip();
        // A ship with cargo stays as it is, even if the subscription has ended; a later call that
        // finds the hold empty catches up.
        if (ship?.Cargo is not null)
            return;
        var isLent = subscription.IsActive(Now);
        var next = subscription.GetDefinition(Now)?.GetShip(GameContext.PlayerModel.Level);
        // The comparison with 1 binds first. With an active subscription a ship of id 7 is kept
        // and grown, while one of id -1 is replaced.
        if (ship is not null && next is not null && isLent == ship.ObjectId >= 1)
        {
            vessels.GrowSubscriptionShip(next.ShipDefId);
            return;
        }
        if (ship is not null)
        {
            // The captain leaves first, while the ship is still in the model.
            new SendCaptainAshoreCommand(ship).Execute();
            vessels.RemoveShip(ship.ObjectId);
        }
        if (next is not null)
            vessels.AddSubscriptionShip(next.ShipDefId, isLent ? 0 : ShipOnShow);
    }

    private void UpdateSubscription()
    {
        var subscription = GameContext.Subscription;
        var active = subscription.IsActive(Now);
        if (HasOlderTavern)
            UpdateSubscriptionCaptain();
        // Passing 0 takes the bonus away again once the subscription is inactive.
        GameContext.GameValue.SetStorageCapacityBonus(active ? subscription.GetStorageBonus(Now) : 0);
        UpdateSubscriptionShip();
        subscription.DispatchUpdated();
        _subscriptionEnd.Set(active ? subscription.EndTime : null);
    }

    private void OnSubscriptionBegunOrEnded(SubscriptionModelEvent changed) => UpdateSubscription();

    private void OnSubscriptionAvailUpdated(SubscriptionModelEvent changed)
    {
        // While a subscription is active its benefits do not depend on availability, so the change
        // is ignored.
        if (!GameContext.Subscription.IsActive(Now) && GameContext.Subscription.IsAvailable())
            UpdateSubscription();
    }

    private void MapOfferListeners()
    {
        _eventMap.Map(GameContext.OffersModel, OffersModelEvent.ShipAdded, OnOffersShipAdded);
        _eventMap.Map(GameContext.OffersModel, OffersModelEvent.VintageShipChosen, OnVintageShipChosen);
        MapAll(GameContext.Subscription, OnSubscriptionBegunOrEnded, SubscriptionModelEvent.Activated, SubscriptionModelEvent.Expired);
        _eventMap.Map(GameContext.Subscription, SubscriptionModelEvent.AvailUpdated, OnSubscriptionAvailUpdated);
    }
}
