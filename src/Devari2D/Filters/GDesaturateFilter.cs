namespace Devari2D;

/// <summary>Turns a picture grey, as bright as the eye saw its colours.</summary>
public sealed class GDesaturateFilter : GColorMatrixFilter
{
    private const float Red = 0.299f;
    private const float Green = 0.587f;
    private const float Blue = 0.114f;

    public GDesaturateFilter() =>
        SetMatrix([Red, Green, Blue, 0, 0, Red, Green, Blue, 0, 0, Red, Green, Blue, 0, 0, 0, 0, 0, 1, 0]);
}
