/*
 * Opens the web font files of one weight and finds the first that has a given letter. The
 * typefaces live until Dispose, the fonts made from them belong to the caller.
 */
using System.Text;
using SkiaSharp;

namespace Ostrel.Packer;

/// <summary>All files of one weight: each holds some scripts, a letter comes from the first file that has it.</summary>
public sealed class FontWeight : IDisposable
{
    /// <summary>
    /// Also the order of the search: a letter that is in two files comes from the earlier one.
    /// </summary>
    private static readonly string[] Scripts = ["latin", "latin-ext", "greek", "greek-ext", "cyrillic", "cyrillic-ext"];

    private readonly SKTypeface[] _faces;

    public FontWeight(string folder, int weight) =>
        _faces = [.. Files(folder, weight).Select(file => SKTypeface.FromData(SKData.CreateCopy(WoffFile.ToTrueType(File.ReadAllBytes(file)))))];

    public static IEnumerable<string> Files(string folder, int weight) =>
        Scripts.Select(script => Path.Combine(folder, $"m-plus-rounded-1c-{script}-{weight}-normal.woff"));

    /// <summary>
    /// Makes a new font at each call, which the caller must dispose; null means that no file has
    /// the letter.
    /// </summary>
    public SKFont? FontFor(Rune letter, int size)
    {
        foreach (SKTypeface face in _faces)
        {
            var font = new SKFont(face, size) { Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None };
            if (font.ContainsGlyph(letter.Value)) return font;
            font.Dispose();
        }
        return null;
    }

    public void Dispose()
    {
        foreach (SKTypeface face in _faces) face.Dispose();
    }
}
