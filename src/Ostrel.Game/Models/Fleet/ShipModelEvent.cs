/*
 * Carries a ship's changes to its listeners: ShipModel.Announce wraps one of these types in a new
 * event and dispatches it, and a handler reads the ship back through the target.
 */
namespace Ostrel.Game.Models;

public sealed class ShipModelEvent(EventType<ShipModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<ShipModelEvent> StateChanged = new("ShipModelEvent.STATE_CHANGED");
    public static readonly EventType<ShipModelEvent> LevelChanged = new("ShipModelEvent.LEVEL_CHANGED");
    public static readonly EventType<ShipModelEvent> HalfwayPassed = new("ShipModelEvent.HALF_WAY_PASSED");
    /// <summary>
    /// In Become this comes before LevelChanged, while SailorsLevel and CapacityLevel still hold
    /// their old values.
    /// </summary>
    public static readonly EventType<ShipModelEvent> UpgradeLevelChanged = new("ShipModelEvent.UPGRADE_LEVEL_CHANGED");
    public static readonly EventType<ShipModelEvent> SailingToDocksFinished = new("ShipModelEvent.SAILING_TO_DOCKS_FINISHED");
    /// <summary>
    /// The state is still FromDocks here, whereas AtDocks is set before SailingToDocksFinished.
    /// </summary>
    public static readonly EventType<ShipModelEvent> SailingFromDocksFinished = new("ShipModelEvent.SAILING_FROM_DOCKS_FINISHED");
    public static readonly EventType<ShipModelEvent> SailingOnSeaFinished = new("ShipModelEvent.SAILING_ON_SEA_FINISHED");
    public static readonly EventType<ShipModelEvent> Selected = new("ShipModelEvent.SELECTED");
    public static readonly EventType<ShipModelEvent> CargoAdded = new("ShipModelEvent.CARGO_ADDED");
    public static readonly EventType<ShipModelEvent> CargoClaimed = new("ShipModelEvent.CARGO_CLAIMED");

    /// <summary>
    /// The cast throws if anything but a ship dispatches the event.
    /// </summary>
    public ShipModel Ship => (ShipModel)Target!;
}
