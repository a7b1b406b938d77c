namespace Ostrel.UI;

/// <summary>The measures of a picture whose ends keep their size. It holds no pixels.</summary>
public sealed class FlashScale3Texture(UITexture texture, double firstRegion, double secondRegion, bool horizontal)
    : FlashTexture(texture.Width, texture.Height)
{
    public double FirstRegion { get; } = firstRegion;

    public double SecondRegion { get; } = secondRegion;

    public bool Horizontal { get; } = horizontal;

    public override object? Source => null;
}
