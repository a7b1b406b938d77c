namespace Devari2D;

/// <summary>A picture on a bone: its place and turn (degrees, against the clock) relative to the bone.</summary>
public sealed class RegionAttachment
{
    public double X { get; internal set; }

    public double Y { get; internal set; }

    public double ScaleX { get; internal set; } = 1;

    public double ScaleY { get; internal set; } = 1;

    public double Rotation { get; internal set; }

    /// <summary>What draws the picture, set by the attachment loader.</summary>
    public GTexture? Texture { get; set; }
}
