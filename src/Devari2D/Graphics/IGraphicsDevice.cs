namespace Devari2D;

/// <summary>Everything the engine asks of the GPU.</summary>
public interface IGraphicsDevice : IDisposable
{
    /// <summary>Renderer and driver version in one line.</summary>
    string DriverInfo { get; }

    /// <summary>Collects the draws that <see cref="Present"/> sends.</summary>
    DrawList Frame { get; }

    ITexture CreateTexture(int width, int height, ReadOnlySpan<byte> premultipliedRgba, TextureOptions options = default);

    /// <summary>Compiles a fragment shader; bad source raises an error with the compiler's text.</summary>
    IEffect CreateEffect(string fragmentSource);

    IMesh CreateMesh(ReadOnlySpan<Vertex3D> vertices, ReadOnlySpan<ushort> indices);

    /// <summary>The picture last presented, top row first, 4 bytes a pixel.</summary>
    void ReadPixels(Span<byte> rgba);

    void Present();

    /// <summary>In place of <see cref="Present"/> while nobody looks: textures and meshes that were let go are freed all the same.</summary>
    void Skip();
}
