/*
 * Turns the XML description of a bitmap font into lookup tables of letters and kerning pairs, in
 * unscaled pixels. The constructor fills both tables once and they are only read afterwards:
 * GTextureTextRenderer looks up letters and pairs while it measures and places lines, and applies
 * its own scale. A number that is needed but missing or malformed ends construction with an
 * InvalidDataException.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Devari2D;

/// <summary>A bitmap font: letters on a texture page.</summary>
public sealed class GTextureFont : IDisposable
{
    private readonly Dictionary<int, GTextureChar> _chars = [];
    private readonly Dictionary<(int First, int Second), float> _kernings = [];

    internal GTextureFont(string id, GTexture texture, XElement description, int offsetX, int offsetY)
    {
        // Id and Texture must be set before any letter is read: Number names the font in its
        // errors, and AddChar takes the page size from Texture.
        Id = id;
        Texture = texture;
        var common = description.Element("common") ?? throw new InvalidDataException($"Font {id}: \"common\" is missing");
        LineHeight = Number(common, "lineHeight");
        // Without a "chars" or "kernings" element the loops simply run zero times; only "common"
        // is required.
        foreach (var letter in description.Elements("chars").Elements("char"))
            AddChar(letter, offsetX, offsetY);
        // A pair listed twice keeps its last amount.
        foreach (var pair in description.Elements("kernings").Elements("kerning"))
            _kernings[((int)Number(pair, "first"), (int)Number(pair, "second"))] = Number(pair, "amount");
    }

    public string Id { get; }

    /// <summary>From one line to the next, in pixels.</summary>
    public double LineHeight { get; }

    internal GTexture Texture { get; }

    /// <summary>Forgets the font; its page stays.</summary>
    public void Dispose() => GFontManager.Remove(this);

    internal bool TryGetChar(int code, out GTextureChar letter) => _chars.TryGetValue(code, out letter);

    /// <summary>
    /// A pair that is not listed gives 0. The renderer passes 0 as the first letter at the start of
    /// a line.
    /// </summary>
    internal float GetKerning(int first, int second) =>
        _kernings.Count == 0 ? 0 : _kernings.GetValueOrDefault((first, second));

    private void AddChar(XElement letter, int offsetX, int offsetY)
    {
        var code = (int)Number(letter, "id");
        // The offsets shift the letter to where the font's image begins on the page. With offsetX
        // 100, x 20 and width 10 on a page 200 wide, the letter spans 120 to 130, so U runs from
        // 0.6 to 0.65.
        var left = offsetX + Number(letter, "x");
        var top = offsetY + Number(letter, "y");
        var width = Number(letter, "width");
        var height = Number(letter, "height");
        float pageWidth = Texture.NativeImage.Width;
        float pageHeight = Texture.NativeImage.Height;
        // A width of zero passes: the renderer then draws no glyph but still advances, as a space
        // needs.
        if (width < 0 || height < 0 || left < 0 || top < 0 || left + width > pageWidth || top + height > pageHeight)
            throw new InvalidDataException($"Font {Id}: letter {code} does not lie on its page of {pageWidth} x {pageHeight} pixels");
        _chars[code] = new GTextureChar(
            new UvRectangle(left / pageWidth, top / pageHeight, (left + width) / pageWidth, (top + height) / pageHeight),
            width, height, Number(letter, "xoffset"), Number(letter, "yoffset"), Number(letter, "xadvance"));
    }

    /// <summary>
    /// A missing attribute arrives as null, which TryParse refuses, so it ends in the same error as
    /// bad text. IsFinite is needed because TryParse accepts NaN and Infinity.
    /// </summary>
    private float Number(XElement element, string attribute) =>
        float.TryParse(element.Attribute(attribute)?.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
        && float.IsFinite(value)
            ? value
            : throw new InvalidDataException($"Font {Id}: \"{element.Name}\" has no number as \"{attribute}\"");
}
