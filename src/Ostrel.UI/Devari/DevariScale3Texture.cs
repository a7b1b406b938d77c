/*
 * Sets the two slices along one axis of the skin over a given texture; both positions count from
 * the left or top edge.
 */
namespace Ostrel.UI;

/// <summary>Keeps both ends of a picture and stretches what lies between.</summary>
public sealed class DevariScale3Texture : DevariUITexture
{
    public DevariScale3Texture(DevariUITexture texture, double first, double second, bool horizontal)
        : base(texture.Texture)
    {
        if (horizontal)
        {
            Skin.SliceLeft = NumberUtils.Round(first);
            // With a width of 100 and second at 70, the right slice is 30.
            Skin.SliceRight = NumberUtils.Round(Texture.Width - second);
        }
        else
        {
            Skin.SliceTop = NumberUtils.Round(first);
            Skin.SliceBottom = NumberUtils.Round(Texture.Height - second);
        }
    }
}
