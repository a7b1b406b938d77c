using System.Drawing;
using System.Numerics;

namespace Devari2D;

public interface ITexture : IDisposable
{
    int Width { get; }

    int Height { get; }
}

public interface IEffect : IDisposable;

public interface IMesh : IDisposable;

public readonly record struct TextureOptions(bool Repeat = false, bool Nearest = false, bool Mipmaps = false);

public struct Vertex2D
{
    public float X;
    public float Y;
    public float U;
    public float V;
    public uint Rgba;
}

public struct Vertex3D
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector2 Uv;
}

/// <summary>What neighbouring quads must share to be one draw. An empty clip means the whole stage.</summary>
public struct DrawState
{
    public ITexture Texture;
    public IEffect? Effect;
    public int Values;
    public Rectangle Clip;
}

public enum ModelPass : byte
{
    Normal,

    /// <summary>Seen through a mirrored camera: the other faces are left out.</summary>
    Reflection,

    /// <summary>Writes depth and no colour.</summary>
    DepthOnly,
}

public record struct ModelState
{
    public ITexture Texture;
    public Matrix4x4 World;
    public Matrix4x4 Camera;
    public Vector4 Tint;
    public Vector4 Ambient;
    public Vector4 Light;
    public Vector3 LightDirection;
    public ModelPass Pass;
    public Rectangle Clip;

    /// <summary>How far the vertices at or below the height W move: X towards the middle, Y and Z along.</summary>
    public Vector4 Sway;
}
