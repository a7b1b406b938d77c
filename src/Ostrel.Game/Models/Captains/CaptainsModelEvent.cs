/*
 * Tells listeners what changed among the hired captains or in the tavern's offers. A static key
 * names the kind of change, and its name is handed to the base event. The sender fills in the
 * properties that suit the kind: CaptainsModel.Announce gives the captain,
 * UpdateSubscriptionCaptain the seed flag.
 */
namespace Ostrel.Game.Models;

public sealed class CaptainsModelEvent(EventType<CaptainsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<CaptainsModelEvent> CaptainAssigned = new("CaptainsModelEvent.CAPTAIN_ASSIGNED");
    public static readonly EventType<CaptainsModelEvent> CaptainUnassign = new("CaptainsModelEvent.CAPTAIN_UNASSIGN");
    public static readonly EventType<CaptainsModelEvent> CaptainAdded = new("CaptainsModelEvent.CAPTAIN_ADDED");
    public static readonly EventType<CaptainsModelEvent> CaptainConsumed = new("CaptainsModelEvent.CAPTAIN_CONSUMED");
    public static readonly EventType<CaptainsModelEvent> CaptainSold = new("CaptainsModelEvent.CAPTAIN_SOLD");
    public static readonly EventType<CaptainsModelEvent> RotatedCaptainsUpdate = new("CaptainsModelEvent.ROTATED_CAPTAINS_UPDATE");
    public static readonly EventType<CaptainsModelEvent> EventCaptainsUpdate = new("CaptainsModelEvent.EVENT_CAPTAINS_UPDATE");
    /// <summary>
    /// Sent at each call of UpdateSubscriptionCaptain, even when no captain is offered; SeedUpdated
    /// tells a new draw from a repeat.
    /// </summary>
    public static readonly EventType<CaptainsModelEvent> RotatedSubCaptainsUpdate = new("CaptainsModelEvent.ROTATED_SUBCAPTAINS_UPDATE");

    /// <summary>
    /// Stays empty for the tavern's updates, which set no captains.
    /// </summary>
    public IReadOnlyList<CaptainModel> Captains { get; init; } = [];

    /// <summary>The seed of the subscription's captain has changed.</summary>
    public bool SeedUpdated { get; init; }
}
