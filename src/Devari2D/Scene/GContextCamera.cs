namespace Devari2D;

/// <summary>The zoom of a camera and the render groups it draws, as bits.</summary>
public sealed class GContextCamera
{
    public double ScaleX { get; set; } = 1;

    public double ScaleY { get; set; } = 1;

    public int Group { get; set; } = 0xFFFFFF;
}
