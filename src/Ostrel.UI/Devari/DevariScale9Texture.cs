namespace Ostrel.UI;

/// <summary>Keeps the corners of a picture; the rectangle holds the sizes of the left, top, right and bottom edge.</summary>
public sealed class DevariScale9Texture : DevariUITexture
{
    public DevariScale9Texture(DevariUITexture texture, UIRectangle edges)
        : base(texture.Texture)
    {
        Skin.SliceLeft = NumberUtils.Round(edges.X);
        Skin.SliceTop = NumberUtils.Round(edges.Y);
        Skin.SliceRight = NumberUtils.Round(Width - edges.Width);
        Skin.SliceBottom = NumberUtils.Round(Height - edges.Height);
    }
}
