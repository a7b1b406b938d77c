namespace Devari2D;

/// <summary>A picture on a bone: its place and turn (degrees, against the clock) relative to the bone.</summary>
public sealed class RegionAttachment
{
    public double X { get; internal set; }

    public double Y { get; internal set; }

    public double ScaleX { get; internal set; } = 1;

    public double ScaleY { get; internal set; } = 1;

    public double Rotation { get; internal set; }

    /// <summary>Multiplies the colour of the slot.</summary>
    public GFloat4 Color { get; internal set; } = new(1, 1, 1, 1);

    /// <summary>What draws the picture, set by the attachment loader.</summary>
    public GTexture? Texture { get; set; }

    /// <summary>From the middle of the whole picture to the middle of what is left after trimming, with y upwards and before the turn.</summary>
    internal (double X, double Y) TrimShift { get; init; }
}
