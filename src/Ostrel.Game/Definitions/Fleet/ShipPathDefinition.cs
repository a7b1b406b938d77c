namespace Ostrel.Game.Definitions;

/// <summary>A lane of the port: from the sea to a dock and out again.</summary>
public sealed class ShipPathDefinition : Definition
{
    /// <summary>Pairs "x,y,x,y" without an end mark.</summary>
    public string? Points { get; private set; }

    /// <summary>The point towards which each segment bends.</summary>
    public string? Controls { get; private set; }

    /// <summary>Which ships use it: "regular", or the source of those from an offer.</summary>
    public string? Type { get; private set; }

    /// <summary>It ends out on the water, for a fleet that the quay is too short for.</summary>
    public bool IsAnchorage { get; private set; }

    public int DockingRotation { get; private set; }

    /// <summary>The way in has one segment more.</summary>
    public int DockIndex { get; private set; }

    /// <summary>Seconds, as the other three.</summary>
    public int ArrivalTime { get; private set; }

    public int DepartureTime { get; private set; }

    public int ArrivalFastTime { get; private set; }

    public int DepartureFastTime { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Points = data.Text("points");
        Controls = data.Text("controls");
        Type = data.Text("type");
        IsAnchorage = data.Flag("anchorage");
        DockingRotation = data.Int("docking_rotation");
        DockIndex = data.Int("dock_index");
        ArrivalTime = data.Int("arrival_time");
        DepartureTime = data.Int("departure_time");
        ArrivalFastTime = data.Int("arrival_fast_time");
        DepartureFastTime = data.Int("departure_fast_time");
    }
}
