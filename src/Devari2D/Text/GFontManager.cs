using System.Xml.Linq;

namespace Devari2D;

/// <summary>All bitmap fonts of the process by their ids.</summary>
public static class GFontManager
{
    private static readonly Dictionary<string, GTextureFont> Fonts = [];

    /// <summary>The letters lie on the texture's page at their own places moved by the offset, in pixels.</summary>
    public static GTextureFont CreateTextureFont(
        string id, GTexture texture, XElement description, int offsetX = 0, int offsetY = 0)
    {
        if (Fonts.ContainsKey(id))
            throw new InvalidOperationException("Duplicate font id: " + id);
        var font = new GTextureFont(id, texture, description, offsetX, offsetY);
        Fonts.Add(id, font);
        return font;
    }

    internal static void Remove(GTextureFont font)
    {
        if (Fonts.GetValueOrDefault(font.Id) == font)
            Fonts.Remove(font.Id);
    }
}
