/*
 * Wraps one BitmapData, reads its size at construction and disposes it with the texture.
 */
namespace Ostrel.UI;

/// <summary>A whole picture, which it owns.</summary>
public sealed class FlashUITexture(BitmapData source) : FlashTexture(source.Width, source.Height)
{
    private BitmapData? _source = source;

    public override object? Source => _source;

    public override void Dispose()
    {
        _source?.Dispose();
        // From here on Source is null, and a second Dispose skips the bitmap.
        _source = null;
        base.Dispose();
    }
}
