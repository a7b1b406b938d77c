namespace Devari2D;

/// <summary>A picture on a bone: its place and turn (degrees, against the clock) relative to the bone.</summary>
public sealed class RegionAttachment(string name, string path)
{
    public string Name { get; } = name;

    public string Path { get; } = path;

    public double X { get; internal set; }

    public double Y { get; internal set; }

    public double ScaleX { get; internal set; } = 1;

    public double ScaleY { get; internal set; } = 1;

    public double Rotation { get; internal set; }

    public double RegionWidth { get; set; }

    public double RegionHeight { get; set; }

    /// <summary>What draws the picture, set by the attachment loader.</summary>
    public GTexture? Texture { get; set; }
}
