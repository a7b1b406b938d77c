namespace Devari2D;

/// <summary>From units to stage pixels: pixel = unit × scale + offset.</summary>
internal readonly record struct View(double ScaleX, double ScaleY, double OffsetX, double OffsetY)
{
    public static readonly View Pixels = new(1, 1, 0, 0);
}
