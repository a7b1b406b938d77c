/*
 * Tells listeners of the outposts model what has changed: the static types say which kind of
 * change it is, and the init-only lists carry what it touched. A sender fills just the lists that
 * matter for its type, as the timer controller does with Outposts for UnlockedOutposts.
 */
namespace Ostrel.Game.Models;

public sealed class OutpostsModelEvent(EventType<OutpostsModelEvent> type) : ContextEvent(type.Name)
{
    /// <summary>
    /// The base gets nothing of the type but its name, so each string here has to differ from the
    /// others.
    /// </summary>
    public static readonly EventType<OutpostsModelEvent> OutpostUpdated = new("OutpostsModelEvent.OUTPOST_UPDATED");
    public static readonly EventType<OutpostsModelEvent> OutpostConfirmed = new("OutpostsModelEvent.OUTPOST_CONFIRMED");
    public static readonly EventType<OutpostsModelEvent> AddedOutposts = new("OutpostsModelEvent.ADDED_OUTPOSTS");
    public static readonly EventType<OutpostsModelEvent> HiddedOutposts = new("OutpostsModelEvent.HIDDED_OUTPOSTS");
    public static readonly EventType<OutpostsModelEvent> UnlockedOutposts = new("OutpostsModelEvent.UNLOCKED_OUTPOSTS");
    public static readonly EventType<OutpostsModelEvent> UnhidedOutposts = new("OutpostsModelEvent.UNHIDED_OUTPOSTS");
    public static readonly EventType<OutpostsModelEvent> AddedShiptreasures = new("OutpostsModelEvent.ADDED_SHIPTREASURES");
    public static readonly EventType<OutpostsModelEvent> HiddedShiptreasures = new("OutpostsModelEvent.HIDDED_SHIPTREASURES");

    /// <summary>
    /// Empty rather than null when the sender leaves it out, so it can be looped over unchecked;
    /// FogKeys is null in that case.
    /// </summary>
    public IReadOnlyList<OutpostModel> Outposts { get; init; } = [];

    /// <summary>The squares that a confirmed outpost has cleared.</summary>
    public IReadOnlyList<string>? FogKeys { get; init; }

    /// <summary>The squares that have closed again.</summary>
    public IReadOnlyList<FogModel> Fog { get; init; } = [];

    public IReadOnlyList<ShiptreasureModel> Shiptreasures { get; init; } = [];
}
