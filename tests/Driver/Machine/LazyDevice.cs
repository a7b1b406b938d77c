namespace Ostrel.Tests;

/// <summary>Shows no frame. Without a graphics card a frame takes a tenth of a second, and a story has hundreds that nobody sees.</summary>
internal sealed class LazyDevice(IGraphicsDevice device) : IGraphicsDevice
{
    public string DriverInfo => device.DriverInfo;

    public DrawList Frame => device.Frame;

    public ITexture CreateTexture(int width, int height, ReadOnlySpan<byte> premultipliedRgba, TextureOptions options = default) =>
        device.CreateTexture(width, height, premultipliedRgba, options);

    public IEffect CreateEffect(string fragmentSource) => device.CreateEffect(fragmentSource);

    public IMesh CreateMesh(ReadOnlySpan<Vertex3D> vertices, ReadOnlySpan<ushort> indices) => device.CreateMesh(vertices, indices);

    public void ReadPixels(Span<byte> rgba) => device.ReadPixels(rgba);

    public void Present() => device.Skip();

    public void Skip() => device.Skip();

    public void Dispose() => device.Dispose();
}
