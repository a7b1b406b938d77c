using System.Numerics;

namespace Devari2D;

/// <summary>A named part of a 3D scene with its mesh.</summary>
public sealed class G3DModel : G3DNode
{
    private readonly Vertex3D[] _vertices;
    private readonly ushort[] _indices;
    private IMesh? _mesh;

    internal G3DModel(
        string name, int index, bool isOpaque, bool isVisible, G3DTexture? texture, in Matrix4x4 matrix, Vertex3D[] vertices, ushort[] indices)
        : base(name)
    {
        (Index, IsOpaque, IsVisible, TextureNode, Matrix) = (index, isOpaque, isVisible, texture, matrix);
        (_vertices, _indices) = (vertices, indices);
        LowestZ = vertices.Length == 0 ? 0 : vertices.Min(static vertex => vertex.Position.Z);
    }

    public bool IsOpaque { get; }

    /// <summary>Whether the part shows until a pose says otherwise.</summary>
    public bool IsVisible { get; }

    public ReadOnlySpan<Vertex3D> Vertices => _vertices;

    public int TriangleCount => _indices.Length / 3;

    internal ReadOnlySpan<ushort> Indices => _indices;

    internal float LowestZ { get; }

    internal int Index { get; }

    internal G3DTexture? TextureNode { get; }

    internal Matrix4x4 Matrix { get; }

    internal GTexture? Texture { get; set; }

    /// <summary>Made at the first draw, so that loading needs no graphics device.</summary>
    internal IMesh GetMesh(IGraphicsDevice device) => _mesh ??= device.CreateMesh(_vertices, _indices);

    internal void Dispose()
    {
        _mesh?.Dispose();
        _mesh = null;
    }
}
