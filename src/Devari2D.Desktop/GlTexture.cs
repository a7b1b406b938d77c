/*
 * Carries a texture's id and size, and passes the id to the device for deletion on the first
 * Dispose only.
 */
namespace Devari2D.Desktop;

internal sealed class GlTexture(GlGraphicsDevice device, uint id, int width, int height) : ITexture
{
    private bool _disposed;

    public uint Id => id;

    public int Width => width;

    public int Height => height;

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        device.DeleteTextureLater(id);
    }
}
