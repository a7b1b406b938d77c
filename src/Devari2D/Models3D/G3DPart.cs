namespace Devari2D;

/// <summary>How one part of a scene stands in a pose.</summary>
public sealed class G3DPart
{
    internal G3DPart(G3DModel model) => (Model, Visible) = (model, model.IsVisible);

    public G3DModel Model { get; }

    public bool Visible { get; set; }

    /// <summary>A movement of the part alone, applied before the placement of the scene; null when it rests.</summary>
    public GMatrix3D? Matrix { get; set; }

    /// <summary>Moves the lowest row of vertices alone, as a paddle dips: x towards the middle, y and z along.</summary>
    public GVector3D Sway { get; set; }

    /// <summary>False: the part takes no light and keeps its own tint.</summary>
    public bool UseSceneLighting { get; set; } = true;

    public GFloat4 Tint { get; set; } = new(1, 1, 1, 1);
}
