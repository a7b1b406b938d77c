namespace Ostrel.UI;

/// <summary>The measures of a picture whose corners keep their size. Its list of parts is empty.</summary>
public sealed class FlashScale9Texture(UITexture texture, UIRectangle slice) : FlashTexture(texture.Width, texture.Height)
{
    public UIRectangle Slice { get; } = slice;

    public override object? Source => new List<BitmapData>();
}
