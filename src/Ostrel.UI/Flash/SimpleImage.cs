/*
 * Shows one smoothed bitmap whose size is read from and written to the bitmap itself, so the image
 * keeps no copy of its own.
 */
namespace Ostrel.UI;

/// <summary>One stretched bitmap.</summary>
public sealed class SimpleImage : FImage
{
    private readonly Bitmap _bitmap = new() { Smoothing = true };

    public SimpleImage(DisplayContainer container)
        : base(container) => container.AddChild(_bitmap);

    public override UITexture? Texture
    {
        get;
        set
        {
            field = value;
            // A null texture, or a source of another type, empties the bitmap.
            _bitmap.BitmapData = value?.Source as BitmapData;
        }
    }

    public override double Width { get => _bitmap.Width; set => _bitmap.Width = value; }

    public override double Height { get => _bitmap.Height; set => _bitmap.Height = value; }
}
