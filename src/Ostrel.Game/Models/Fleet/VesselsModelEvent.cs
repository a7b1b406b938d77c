/*
 * Carries news of the fleet from VesselsModel to its listeners. The static fields tell the kinds
 * of event apart, and the constructor hands the name of the chosen one to the base class. The
 * sender fills in only the properties that matter to that kind, so a listener must know from the
 * kind which ones to read.
 */
namespace Ostrel.Game.Models;

public sealed class VesselsModelEvent(EventType<VesselsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<VesselsModelEvent> BoatAdded = new("VesselsModelEvent.BOAT_ADDED");
    public static readonly EventType<VesselsModelEvent> BoatCargoAdded = new("VesselsModelEvent.BOAT_CARGO_ADDED");
    public static readonly EventType<VesselsModelEvent> BoatCargoClaimed = new("VesselsModelEvent.BOAT_CARGO_CLAIMED");
    public static readonly EventType<VesselsModelEvent> BoatFinishedTurn = new("VesselsModelEvent.BOAT_FINISHED_TURN");
    /// <summary>
    /// Goes out before ShipActivated when the new ship gets a berth at once. Ships read at login do
    /// not raise it.
    /// </summary>
    public static readonly EventType<VesselsModelEvent> ShipAdded = new("VesselsModelEvent.SHIP_ADDED");
    /// <summary>
    /// The ship has already left the fleet's list and is Idle, so take it from Ships.
    /// </summary>
    public static readonly EventType<VesselsModelEvent> ShipRemoved = new("VesselsModelEvent.SHIP_REMOVED");
    public static readonly EventType<VesselsModelEvent> ShipActivated = new("VesselsModelEvent.SHIP_ACTIVATED");
    public static readonly EventType<VesselsModelEvent> ShipHalfwayPassed = new("VesselsModelEvent.SHIP_HALF_WAY_PASSED");
    public static readonly EventType<VesselsModelEvent> ShipCargoAdded = new("VesselsModelEvent.SHIP_CARGO_ADDED");
    public static readonly EventType<VesselsModelEvent> ShipStateChanged = new("VesselsModelEvent.SHIP_STATE_CHANGED");
    public static readonly EventType<VesselsModelEvent> ShipLevelChanged = new("VesselsModelEvent.SHIP_LEVEL_CHANGED");
    /// <summary>
    /// Ships is empty when the focus was only taken away.
    /// </summary>
    public static readonly EventType<VesselsModelEvent> ShipFocused = new("VesselsModelEvent.SHIP_FOCUSED");
    public static readonly EventType<VesselsModelEvent> ShipCanceled = new("VesselsModelEvent.SHIP_CANCELED");
    public static readonly EventType<VesselsModelEvent> ShipSentToLocation = new("VesselsModelEvent.SHIP_SENT_TO_LOCATION");
    public static readonly EventType<VesselsModelEvent> ShipCargoClaimed = new("VesselsModelEvent.SHIP_CARGO_CLAIMED");
    public static readonly EventType<VesselsModelEvent> ShipSailingOnSeaFinished = new("VesselsModelEvent.SHIP_SAILING_ON_SEA_FINISHED");
    /// <summary>
    /// Brings no data along; GetSendShipData has the new choice, or null after it was dropped.
    /// </summary>
    public static readonly EventType<VesselsModelEvent> SendShipChanged = new("VesselsModelEvent.SEND_SHIP_CHANGED");

    public IReadOnlyList<ShipModel> Ships { get; init; } = [];

    public IReadOnlyList<BoatModel> Boats { get; init; } = [];

    public IReadOnlyList<BoatCargoModel> BoatCargo { get; init; } = [];

    /// <summary>
    /// The cargo events for ships fill this and leave Ships empty; the ship is reached through the
    /// cargo.
    /// </summary>
    public IReadOnlyList<ShipCargoModel> ShipCargo { get; init; } = [];

    /// <summary>
    /// For ShipCanceled, the place noted before the voyage was cleared. ShipHalfwayPassed leaves it
    /// null.
    /// </summary>
    public MapLocationModel? MapLocation { get; init; }

    /// <summary>The new ship goes into the harbour at once, not into the depot.</summary>
    public bool ShipWasActivated { get; init; }
}
