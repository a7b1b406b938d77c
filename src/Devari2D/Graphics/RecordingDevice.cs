namespace Devari2D;

/// <summary>Draws nothing and keeps the draws of the last frame, so that everything above runs without a GPU or display.</summary>
public sealed class RecordingDevice : IGraphicsDevice
{
    /// <summary>The last frame, readable until the next one begins.</summary>
    public DrawList Frame { get; } = new();

    /// <summary>Textures that were made and not disposed, so that a test sees what was left behind.</summary>
    public int LiveTextures { get; private set; }

    public string DriverInfo => "Recording device";

    public ITexture CreateTexture(
        int width, int height, ReadOnlySpan<byte> premultipliedRgba, TextureOptions options = default)
    {
        LiveTextures++;
        return new Texture(this, width, height);
    }

    public IEffect CreateEffect(string fragmentSource) => new Effect();

    public IMesh CreateMesh(ReadOnlySpan<Vertex3D> vertices, ReadOnlySpan<ushort> indices) => new Mesh();

    public void ReadPixels(Span<byte> rgba) => rgba.Clear();

    public void Present()
    {
    }

    public void Skip()
    {
    }

    public void Dispose()
    {
    }

    private sealed class Texture(RecordingDevice device, int width, int height) : ITexture
    {
        private bool _disposed;

        public int Width => width;

        public int Height => height;

        public void Dispose()
        {
            if (_disposed)
                return;
            _disposed = true;
            device.LiveTextures--;
        }
    }

    private sealed class Effect : IEffect
    {
        public void Dispose()
        {
        }
    }

    private sealed class Mesh : IMesh
    {
        public void Dispose()
        {
        }
    }
}
