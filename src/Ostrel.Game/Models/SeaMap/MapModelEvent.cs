/*
 * Tells listeners what changed among the map's locations. The static type given to the constructor
 * says which change it was, and its name becomes the name of the base event. The sender adds
 * details through the initialiser: MapModelController, for example, sends LocationsUnlocked with
 * Locations alone, which leaves ObjectType null.
 */
namespace Ostrel.Game.Models;

public sealed class MapModelEvent(EventType<MapModelEvent> type) : ContextEvent(type.Name)
{
    /// <summary>
    /// The string is the name handed to the base event, so it has to stay distinct from the others.
    /// </summary>
    public static readonly EventType<MapModelEvent> LocationsAdded = new("MapModelEvent.LOCATIONS_ADDED");
    public static readonly EventType<MapModelEvent> LocationsConfirmed = new("MapModelEvent.LOCATIONS_CONFIRMED");
    public static readonly EventType<MapModelEvent> LocationsUpdated = new("MapModelEvent.LOCATIONS_UPDATED");
    public static readonly EventType<MapModelEvent> LocationsRemoved = new("MapModelEvent.LOCATIONS_REMOVED");
    public static readonly EventType<MapModelEvent> LocationsHidden = new("MapModelEvent.LOCATIONS_HIDDEN");
    public static readonly EventType<MapModelEvent> LocationsUnhidden = new("MapModelEvent.LOCATIONS_UNHIDDEN");
    public static readonly EventType<MapModelEvent> LocationsRefreshed = new("MapModelEvent.LOCATIONS_REFRESHED");
    public static readonly EventType<MapModelEvent> LocationsUnlocked = new("MapModelEvent.LOCATIONS_UNLOCKED");
    public static readonly EventType<MapModelEvent> ShipwrecksRegenerate = new("MapModelEvent.SHIPWRECKS_REGENERATE");
    public static readonly EventType<MapModelEvent> ShipwrecksSpotAssigned = new("MapModelEvent.SHIPWRECKS_SPOT_ASSIGNED");

    /// <summary>
    /// Empty when the sender sets nothing, so listeners can loop over it without a null check.
    /// </summary>
    public IReadOnlyList<MapLocationModel> Locations { get; init; } = [];

    /// <summary>The kind of the locations, where the change was asked for one kind.</summary>
    public ObjectType? ObjectType { get; init; }
}
