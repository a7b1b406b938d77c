/*
 * Builds one small bitmap font from the fonts in SmallContent and checks its XML description
 * against its page of pixels. Read turns each glyph element into a tuple, whose cell then tells
 * Colours which pixels of the page to count.
 */
using System.Text;
using System.Xml.Linq;
using SkiaSharp;
using Xunit;

namespace Ostrel.Packer.Tests;

public sealed class BitmapFontMakerTests
{
    [Fact]
    public void Letters_of_several_files_stand_side_by_side_on_one_page_with_room_for_their_outline()
    {
        var recipe = new FontRecipe("Title_48", "Title", 900, 48, 4, 2, "both");
        var missing = new List<Rune>();
        using var weight = new FontWeight(SmallContent.Fonts, 900);
        BitmapFont font = BitmapFontMaker.Make(recipe, weight, "HigΛЖ 漢".EnumerateRunes(), missing);

        // The space and the Latin, Greek and Cyrillic letters must all be found; only the last
        // rune ends up in the list that Make fills.
        Assert.Equal(["漢"], missing.Select(r => r.ToString()));
        Assert.Equal("Title 48", $"{font.Description.Element("info")!.Attribute("face")!.Value} {font.Description.Element("info")!.Attribute("size")!.Value}");
        (string Letter, SKRectI Cell, int Y, double Advance)[] glyphs = [.. font.Description.Element("chars")!.Elements().Select(Read)];
        // Tuples compare by value, so a glyph is left out of the comparison with itself.
        foreach (var glyph in glyphs) Assert.DoesNotContain(glyphs, other => other != glyph && other.Cell.IntersectsWith(glyph.Cell));

        var high = glyphs.Single(g => g.Letter == "H");
        Assert.InRange(high.Advance, 30, 42);
        // The 4 and 2 taken off are the recipe's own numbers; 0.92 × 48 = 44.16 lies within 43 to
        // 45.
        Assert.InRange(high.Y + high.Cell.Height - 4 - 2, 43, 45); // stands on the base line, 0.92 of the size
        Assert.Equal([0xFF452B1Bu, 0xFFFFFFFFu], Colours(font.Page, high.Cell).Order());
    }

    private static (string Letter, SKRectI Cell, int Y, double Advance) Read(XElement glyph)
    {
        int Value(string name) => (int)glyph.Attribute(name)!;
        return (new Rune(Value("id")).ToString(), SKRectI.Create(Value("x"), Value("y"), Value("width"), Value("height")), Value("yoffset"), (double)glyph.Attribute("xadvance")!);
    }

    /// <summary>Colours that fill more than a few pixels.</summary>
    private static IEnumerable<uint> Colours(Picture page, SKRectI cell) =>
        from y in Enumerable.Range(cell.Top, cell.Height)
        from x in Enumerable.Range(cell.Left, cell.Width)
        group 0 by page.Pixels[y * page.Width + x] into colour
        where colour.Key >> 24 == 0xFF && colour.Count() > 50
        select colour.Key;
}
