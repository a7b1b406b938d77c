namespace Devari2D;

/// <summary>One view of a shared scene: its placement, its visible parts, its light and its tint.</summary>
public sealed class G3DPose
{
    private readonly G3DPart[] _parts;

    /// <summary>A view that has its place before its scene brings its own matrix.</summary>
    public G3DPose(G3DScene scene, GMatrix3D? sceneMatrix = null)
    {
        SceneMatrix = sceneMatrix ?? new GMatrix3D();
        _parts = new G3DPart[scene.Models.Count];
        for (var i = 0; i < _parts.Length; i++)
            _parts[i] = new G3DPart(scene.Models[i]);
    }

    public GMatrix3D SceneMatrix { get; }

    public GFloat4 AmbientColor { get; set; } = new(1, 1, 1, 1);

    public GFloat4 LightColor { get; set; }

    /// <summary>Points to the sun, at any length.</summary>
    public GFloat4 LightDirection { get; set; } = new(0, 0, 1, 0);

    /// <summary>Multiplies the drawn colour, alpha included: (a, a, a, a) fades.</summary>
    public GFloat4 TintColor { get; set; } = new(1, 1, 1, 1);

    public IReadOnlyList<G3DPart> Parts => _parts;

    /// <summary>The same, to be walked in every frame without an enumerator.</summary>
    internal ReadOnlySpan<G3DPart> PartsToDraw => _parts;

    public G3DPart? FindPart(string name)
    {
        foreach (var part in _parts)
        {
            if (part.Model.Name == name)
                return part;
        }
        return null;
    }
}
