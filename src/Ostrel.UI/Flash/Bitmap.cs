namespace Ostrel.UI;

/// <summary>A picture in a display list.</summary>
public sealed class Bitmap : DisplayObject
{
    public BitmapData? BitmapData { get; set; }

    public bool Smoothing { get; set; }
}
