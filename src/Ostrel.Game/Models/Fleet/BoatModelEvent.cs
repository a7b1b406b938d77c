/*
 * Tells listeners of a fishing boat's level, state and arrivals; BoatModel dispatches these as its
 * run proceeds.
 */
namespace Ostrel.Game.Models;

public sealed class BoatModelEvent(EventType<BoatModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<BoatModelEvent> LevelUp = new("BoatModelEvent.LEVEL_UP");
    public static readonly EventType<BoatModelEvent> StateChanged = new("BoatModelEvent.STATE_CHANGED");
    public static readonly EventType<BoatModelEvent> AtDockingSpot = new("BoatModelEvent.AT_DOCKING_SPOT");
    public static readonly EventType<BoatModelEvent> AtFishingSpot = new("BoatModelEvent.AT_FISHING_SPOT");

    /// <summary>Announced by the fleet, not by the boat.</summary>
    public static readonly EventType<BoatModelEvent> StartedFishing = new("BoatModelEvent.STARTED_FISHING");

    /// <summary>
    /// BoatModel sets it for AtDockingSpot, from the change in TurnsLeftDebug, which follows the
    /// clock; its other events leave it 0.
    /// </summary>
    public int TurnsPassed { get; init; }
}
