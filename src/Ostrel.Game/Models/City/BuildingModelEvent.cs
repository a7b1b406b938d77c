/*
 * Tells what changed on a single building. The plain kinds say only that something changed, so a
 * listener reads the new value from the building, while the derived state event carries the old
 * and the new state itself.
 */
namespace Ostrel.Game.Models;

/// <summary>Its target is the building.</summary>
public class BuildingModelEvent : ContextEvent
{
    public static readonly EventType<BuildingModelEvent> PositionChanged = new("BuildingModelEvent.POSITION_CHANGED");
    public static readonly EventType<BuildingModelEvent> SelectionChanged = new("BuildingModelEvent.SELECTION_CHANGED");
    public static readonly EventType<BuildingModelEvent> CollisionChanged = new("BuildingModelEvent.COLLISION_CHANGED");
    public static readonly EventType<BuildingModelEvent> TextureChanged = new("BuildingModelEvent.TEXTURE_CHANGED");

    public BuildingModelEvent(EventType<BuildingModelEvent> type)
        : base(type.Name)
    {
    }

    /// <summary>
    /// Takes a bare name because StateChanged is typed for the derived class and does not fit the
    /// public constructor.
    /// </summary>
    protected BuildingModelEvent(string type)
        : base(type)
    {
    }
}

/// <summary>
/// Both states may be equal, as when a production is applied to an idle building.
/// </summary>
public sealed class BuildingModelStateEvent(string prevState, string newState) : BuildingModelEvent(StateChanged.Name)
{
    public static readonly EventType<BuildingModelStateEvent> StateChanged = new("BuildingModelStateEvent.STATE_CHANGED");

    public string PrevState { get; } = prevState;

    public string NewState { get; } = newState;
}
