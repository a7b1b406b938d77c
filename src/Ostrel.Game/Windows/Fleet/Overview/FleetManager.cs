namespace Ostrel.Game.Windows;

/// <summary>Draws one subject of a row of the fleet's panel, for whatever ship the row shows at the moment.</summary>
public abstract class FleetManager(FleetRenderer2 parent) : ViewPart(parent.View)
{
    protected static int Now => GameContext.SynchronizedTime.Timestamp;

    protected FleetRenderer2 Parent { get; } = parent;

    protected FleetContext Fleet => Parent.Fleet;

    protected ShipModel Ship => Parent.Ship!;
}
