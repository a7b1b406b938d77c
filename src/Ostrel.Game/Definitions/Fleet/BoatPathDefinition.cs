namespace Ostrel.Game.Definitions;

/// <summary>The way of a fishing boat from its berth to its fishing ground and back.</summary>
public sealed class BoatPathDefinition : Definition
{
    /// <summary>Pairs "x,y,x,y" without an end mark; the first is the berth.</summary>
    public string? Points { get; private set; }

    /// <summary>The point towards which each segment bends.</summary>
    public string? Controls { get; private set; }

    public int DockRotation { get; private set; }

    public int SpotRotation { get; private set; }

    /// <summary>The way out has one segment more.</summary>
    public int DockIndex { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Points = data.Text("points");
        Controls = data.Text("controls");
        DockRotation = data.Int("dock_rotation");
        SpotRotation = data.Int("spot_rotation");
        DockIndex = data.Int("dock_index");
    }
}
