/*
 * Tells listeners of CaptainsNewModel what changed, either the recruitment slots or one collected
 * captain. The static key gives the base event its name, and CaptainsNewModel.Announce builds the
 * event and sends it.
 */
namespace Ostrel.Game.Models;

public sealed class CaptainsNewModelEvent(EventType<CaptainsNewModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<CaptainsNewModelEvent> GachaSlotsUpdated = new("CaptainsModelNewEvent.GACHA_SLOTS_UPDATED");
    public static readonly EventType<CaptainsNewModelEvent> GachaVideoaddUpdated = new("CaptainsModelNewEvent.GACHA_VIDEOADD_UPDATED");
    public static readonly EventType<CaptainsNewModelEvent> CaptainLeveluped = new("CaptainsModelNewEvent.CAPTAIN_LEVELUPED");
    public static readonly EventType<CaptainsNewModelEvent> CaptainTieruped = new("CaptainsModelNewEvent.CAPTAIN_TIERUPED");
    public static readonly EventType<CaptainsNewModelEvent> CaptainAssigned = new("CaptainsModelNewEvent.CAPTAIN_ASSIGNED");
    public static readonly EventType<CaptainsNewModelEvent> CaptainUnassign = new("CaptainsModelNewEvent.CAPTAIN_UNASSIGN");
    public static readonly EventType<CaptainsNewModelEvent> ShardsAdded = new("CaptainsModelNewEvent.SHARDS_ADDED");

    /// <summary>
    /// Stays 0 when the slots or videos changed, because Announce is then called without a captain.
    /// Listeners should look at the kind of event before they use it.
    /// </summary>
    public int CaptainDefId { get; init; }
}
