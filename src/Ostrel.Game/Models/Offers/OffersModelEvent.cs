/*
 * Carries the news of OffersModel to its listeners. The type decides which property is filled:
 * Announce puts one ship into Ships, and VintageShipChosen brings a VintageChoice. What is not set
 * stays an empty list or null.
 */
namespace Ostrel.Game.Models;

public sealed class OffersModelEvent(EventType<OffersModelEvent> type) : ContextEvent(type.Name)
{
    /// <summary>An offer has begun; not fired for one that goes on after a login.</summary>
    public static readonly EventType<OffersModelEvent> ShipAdded = new("OffersModelEvent.SHIP_ADDED");
    /// <summary>
    /// Fired when the ship has left the model's list but before its dock is released.
    /// </summary>
    public static readonly EventType<OffersModelEvent> ShipRemoved = new("OffersModelEvent.SHIP_REMOVED");
    public static readonly EventType<OffersModelEvent> ShipStateChanged = new("OffersModelEvent.SHIP_STATE_CHANGED");
    public static readonly EventType<OffersModelEvent> ItemsOfferCargoAdded = new("OffersModelEvent.ITEMS_OFFER_CARGO_ADDED");
    public static readonly EventType<OffersModelEvent> VintageShipChosen = new("OffersModelEvent.VINTAGE_SHIP_CHOSEN");

    public IReadOnlyList<ShipModel> Ships { get; init; } = [];

    public IReadOnlyList<ItemsOfferCargoModel> Cargo { get; init; } = [];

    public VintageOfferServerData? VintageChoice { get; init; }
}
