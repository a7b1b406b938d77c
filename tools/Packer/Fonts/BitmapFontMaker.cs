/*
 * Turns a recipe, a weight and a set of letters into one picture and an XML description of it.
 * Make measures each letter into a Glyph, sorts the glyphs, lets FindPage give each cell a place,
 * then draws and describes them. Index i means the same letter in the glyphs and in the places, so
 * the list must keep its order once FindPage has run.
 */
using System.Text;
using System.Xml.Linq;
using SkiaSharp;

namespace Ostrel.Packer;

/// <summary>Draws the letters of a font file onto one page and describes them for the game.</summary>
public static class BitmapFontMaker
{
    private const double LineHeight = 1.2;
    private const double Baseline = 0.92;
    private const int Gap = 2;
    private static readonly SKColor Ink = new(0x1B, 0x2B, 0x45);

    /// <summary>
    /// Cell is the box of the ink with outline and drop, in pixels from the pen on the baseline; y
    /// grows downwards, so Top is mostly negative. The glyph keeps its Font until Make disposes it.
    /// </summary>
    private sealed record Glyph(Rune Letter, SKFont Font, SKRectI Cell, double Advance);

    /// <param name="letters">Letters to draw; those that no file of the weight has are left out and returned.</param>
    public static BitmapFont Make(FontRecipe recipe, FontWeight weight, IEnumerable<Rune> letters, ICollection<Rune> missing)
    {
        var glyphs = new List<Glyph>();
        foreach (Rune letter in letters.Distinct().Order())
        {
            if (weight.FontFor(letter, recipe.Size) is { } font) glyphs.Add(Measure(recipe, letter, font));
            else missing.Add(letter);
        }
        // Tall cells first, so that cells of like height are placed one after another. Sort is not
        // stable, but letters are distinct, so comparing them gives the same page on each run.
        glyphs.Sort((a, b) => b.Cell.Height != a.Cell.Height ? b.Cell.Height - a.Cell.Height : a.Letter.CompareTo(b.Letter));
        var (width, height, places) = FindPage(glyphs);

        using SKSurface surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        // Draw wants the pen, not the corner of the cell: a cell with Left -2 placed at x 10 needs
        // its pen at 12.
        for (int i = 0; i < glyphs.Count; i++)
            Draw(surface.Canvas, recipe, glyphs[i], places[i].X - glyphs[i].Cell.Left, places[i].Y - glyphs[i].Cell.Top);
        using SKImage image = surface.Snapshot();

        XElement description = Describe(recipe, glyphs, places);
        // Drawing needs the fonts, so they can go only now; the description uses the measured
        // numbers alone.
        foreach (Glyph glyph in glyphs) glyph.Font.Dispose();
        return new BitmapFont(Picture.FromImage(image), description);
    }

    private static Glyph Measure(FontRecipe recipe, Rune letter, SKFont font)
    {
        string text = letter.ToString();
        // Whole pixels would leave holes in words: "sai ls".
        double advance = Math.Round(font.MeasureText(text), 2);
        using SKPath path = font.GetTextPath(text, SKPoint.Empty);
        // A space has no ink but moves the pen: it keeps its advance and is described with width
        // and height 0.
        if (path.IsEmpty) return new Glyph(letter, font, SKRectI.Empty, advance);
        SKRect bounds = path.Bounds;
        int outline = recipe.Outline;
        // With outline 3 and drop 2, ink from 1.4 to 20.2 across gives -2 to 24, and ink from
        // -30.5 to 0.3 down gives -34 to 6.
        var cell = new SKRectI(
            (int)MathF.Floor(bounds.Left) - outline, (int)MathF.Floor(bounds.Top) - outline,
            (int)MathF.Ceiling(bounds.Right) + outline, (int)MathF.Ceiling(bounds.Bottom) + outline + recipe.Drop);
        return new Glyph(letter, font, cell, advance);
    }

    private static (int Width, int Height, (int X, int Y)[] Places) FindPage(List<Glyph> glyphs)
    {
        // Tries squares of 128, 256, 384 and so on, each from the start with an empty packer,
        // until all cells fit. The height returned is only what the lowest cell and its gap reach.
        for (int width = 128; ; width += 128)
        {
            var packer = new SkylinePacker(width, width);
            var places = new (int X, int Y)[glyphs.Count];
            int used = 0, i = 0;
            while (i < glyphs.Count && packer.TryPlace(glyphs[i].Cell.Width + Gap, glyphs[i].Cell.Height + Gap, out int x, out int y))
            {
                places[i] = (x, y);
                used = Math.Max(used, y + glyphs[i].Cell.Height + Gap);
                i++;
            }
            if (i == glyphs.Count) return (width, used, places);
        }
    }

    private static void Draw(SKCanvas canvas, FontRecipe recipe, Glyph glyph, float x, float y)
    {
        string text = glyph.Letter.ToString();
        if (recipe.Outline > 0)
        {
            // A stroke lies half inside the contour, so twice the outline is needed to show its
            // full width outside.
            using var line = new SKPaint
            {
                Color = Ink,
                IsAntialias = true,
                Style = SKPaintStyle.StrokeAndFill,
                StrokeWidth = recipe.Outline * 2,
                StrokeJoin = SKStrokeJoin.Round,
            };
            if (recipe.Drop > 0) canvas.DrawText(text, x, y + recipe.Drop, SKTextAlign.Left, glyph.Font, line);
            canvas.DrawText(text, x, y, SKTextAlign.Left, glyph.Font, line);
        }
        // White goes on last, since the filled stroke has covered the inside of the letter.
        using var fill = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawText(text, x, y, SKTextAlign.Left, glyph.Font, fill);
    }

    private static XElement Describe(FontRecipe recipe, List<Glyph> glyphs, (int X, int Y)[] places)
    {
        // Rounds to the nearest pixel: size 40 gives 36.8, so 37. A cell with Top -34 then gets
        // yoffset 3, counted from the top of the line.
        int baseline = (int)Math.Floor(recipe.Size * Baseline + 0.5);
        var chars = new XElement("chars", new XAttribute("count", glyphs.Count));
        for (int i = 0; i < glyphs.Count; i++)
        {
            Glyph glyph = glyphs[i];
            chars.Add(new XElement("char",
                new XAttribute("id", glyph.Letter.Value), new XAttribute("x", places[i].X), new XAttribute("y", places[i].Y),
                new XAttribute("width", glyph.Cell.Width), new XAttribute("height", glyph.Cell.Height),
                new XAttribute("xoffset", glyph.Cell.Left),
                new XAttribute("yoffset", glyph.Cell.IsEmpty ? 0 : baseline + glyph.Cell.Top),
                new XAttribute("xadvance", glyph.Advance)));
        }
        return new XElement("font",
            new XElement("info", new XAttribute("face", recipe.Face), new XAttribute("size", recipe.Size)),
            new XElement("common",
                new XAttribute("lineHeight", (int)Math.Floor(recipe.Size * LineHeight + 0.5)), new XAttribute("base", baseline)),
            chars);
    }
}
