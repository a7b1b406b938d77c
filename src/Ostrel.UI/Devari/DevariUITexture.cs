using Devari2D;

namespace Ostrel.UI;

/// <summary>A texture of the engine with the skin that draws it. Several can show the same texture; one at most owns it.</summary>
public class DevariUITexture : UITexture
{
    private readonly bool _owner;
    private string _debugId = "";

    public DevariUITexture(GTexture texture, bool owner = false)
    {
        _owner = owner;
        Texture = texture;
        Skin = new GUITextureSkin("", texture);
        var frame = texture.GetFrame();
        Width = frame?.Width ?? texture.Width;
        Height = frame?.Height ?? texture.Height;
        texture.PivotX = frame?.X ?? 0;
        texture.PivotY = frame?.Y ?? 0;
        Skin.UsePivot = frame is not null;
    }

    /// <summary>The size with the empty margin that was cut off when the picture was packed.</summary>
    public double Width { get; }

    public double Height { get; }

    public GTexture Texture { get; }

    public GUITextureSkin Skin { get; }

    public object Source => Texture;

    public void Dispose()
    {
        if (!_owner)
            return;
        // A part leaves its page to the others on it.
        var image = Texture.NativeImage;
        Texture.Dispose(disposeSource: Texture.NativeWidth == image.Width && Texture.NativeHeight == image.Height);
    }

    public UITexture SetDebugId(string name)
    {
        _debugId = "T: " + name;
        return this;
    }

    public override string ToString() => _debugId;
}
