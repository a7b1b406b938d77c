using System.Numerics;

namespace Devari2D;

/// <summary>
/// Everything the engine asks of the GPU. Draws are collected in the order of the calls and sent at <see cref="Present"/>.
/// </summary>
public interface IGraphicsDevice : IDisposable
{
    /// <summary>Renderer and driver version in one line.</summary>
    string DriverInfo { get; }

    ITexture CreateTexture(int width, int height, ReadOnlySpan<byte> premultipliedRgba, TextureOptions options = default);

    /// <summary>Compiles a fragment shader; bad source raises an error with the compiler's text.</summary>
    IEffect CreateEffect(string fragmentSource);

    IMesh CreateMesh(ReadOnlySpan<Vertex3D> vertices, ReadOnlySpan<ushort> indices);

    /// <summary>Begins a frame: clears colour and depth, and forgets the draws of the last one.</summary>
    void Clear(uint rgba);

    void ClearDepth();

    /// <summary>Keeps parameters of an effect for this frame and gives their handle for <see cref="DrawState.Values"/>.</summary>
    int EffectValues(ReadOnlySpan<Vector4> values, ITexture? second = null);

    /// <summary>Room for quads of 4 vertices each, to be filled in place before the next call.</summary>
    Span<Vertex2D> Quads(in DrawState state, int count);

    void Model(IMesh mesh, in ModelState state);

    /// <summary>The picture last presented, top row first, 4 bytes a pixel.</summary>
    void ReadPixels(Span<byte> rgba);

    void Present();
}
