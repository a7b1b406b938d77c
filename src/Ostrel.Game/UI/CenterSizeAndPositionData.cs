namespace Ostrel.Game.UI;

/// <summary>Where on the screen the thing is that the guide points at, and how large, in pixels.</summary>
public sealed class CenterSizeAndPositionData
{
    public int CenterWidth { get; set; }

    public int CenterHeight { get; set; }

    public int CenterX { get; set; }

    public int CenterY { get; set; }

    public bool InViewableArea { get; set; }
}
