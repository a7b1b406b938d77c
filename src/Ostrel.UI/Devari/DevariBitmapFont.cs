using System.Xml.Linq;
using Devari2D;

namespace Ostrel.UI;

/// <summary>A bitmap font with the face and size that its description gives.</summary>
public sealed class DevariBitmapFont(GTextureFont font, string face, int size, int outlineSize) : IDisposable
{
    public GUIFontSkin Skin { get; } = new("", font);

    public string FontFace { get; } = face;

    public int Size { get; } = size;

    /// <summary>The width of the letters' outline, 0 for a plain font.</summary>
    public int OutlineSize { get; } = outlineSize;

    public bool HasOutline => OutlineSize > 0;

    /// <summary>Null for a description without a face or size. A name such as "Title-2" stands for an outline of 2.</summary>
    public static DevariBitmapFont? Create(string id, string name, GTexture texture, XElement description, GPoint offset)
    {
        var info = description.Element("info");
        var size = LeadingNumber.ParseInt(info?.Attribute("size")?.Value) ?? 0;
        if (info?.Attribute("face")?.Value is not { Length: > 0 } face || size <= 0)
            return null;
        var outline = name.Split('-') is [_, var width, ..] ? LeadingNumber.ParseInt(width) ?? 0 : 0;
        var font = GFontManager.CreateTextureFont(id, texture, description, (int)offset.X, (int)offset.Y);
        return new DevariBitmapFont(font, face, size, outline);
    }

    public void Dispose() => font.Dispose();

    public override string ToString() => $"{FontFace}; {Size}; {OutlineSize}";
}
