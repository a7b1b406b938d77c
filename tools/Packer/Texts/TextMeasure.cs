/*
 * Computes how wide and high a text becomes in a bitmap font, from parsed XML font descriptions.
 * The constructor groups the fonts by face; each measurement then picks one font of the face for
 * the wanted size and scales its advances. Height counts the lines that Wrap makes, and Width and
 * Wrap both rest on LineWidth, so a change there moves line breaks and heights too. Looking up an
 * unknown face throws, so ask HasFace first.
 */
using System.Text;
using System.Xml.Linq;

namespace Ostrel.Packer;

/// <summary>Measures texts with the advances of the bitmap fonts, as the game's labels do.</summary>
public sealed class TextMeasure
{
    // Labels set letters this much closer than the font does.
    private const double Tracking = -0.5;

    /// <summary>
    /// Advances are keyed by code point and hold for the font's own Size, so they need scaling
    /// before use.
    /// </summary>
    private sealed record Font(int Size, int LineHeight, Dictionary<int, double> Advances);

    private readonly Dictionary<string, List<Font>> _faces = [];

    public TextMeasure(IEnumerable<XElement> descriptions)
    {
        foreach (XElement description in descriptions)
        {
            XElement info = description.Element("info")!;
            if (!_faces.TryGetValue((string)info.Attribute("face")!, out List<Font>? fonts)) _faces[(string)info.Attribute("face")!] = fonts = [];
            fonts.Add(new Font((int)info.Attribute("size")!, (int)description.Element("common")!.Attribute("lineHeight")!,
                description.Element("chars")!.Elements().ToDictionary(c => (int)c.Attribute("id")!, c => (double)c.Attribute("xadvance")!)));
        }
    }

    public bool HasFace(string face) => _faces.ContainsKey(face);

    /// <summary>Letters that the face cannot show.</summary>
    public string MissingLetters(string face, string text) =>
        string.Concat(text.EnumerateRunes().Where(r => r.Value >= ' ' && !_faces[face][0].Advances.ContainsKey(r.Value)).Distinct());

    public double Width(string face, int size, string text) => text.Split('\n').Max(line => LineWidth(face, size, line));

    public double Height(string face, int size, string text, double wrapWidth)
    {
        Font font = Choose(face, size);
        // The cast keeps the division from truncating: three lines of height 40 in a font of size
        // 32, shown at 16, give 3 * 40 * 16 / 32 = 60.
        return Wrap(face, size, text, wrapWidth).Count * (double)font.LineHeight * size / font.Size;
    }

    /// <summary>The lines of a text that breaks at blanks.</summary>
    public List<string> Wrap(string face, int size, string text, double width)
    {
        var lines = new List<string>();
        foreach (string paragraph in text.Split('\n'))
        {
            string line = "";
            foreach (string word in paragraph.Split(' '))
            {
                string longer = line.Length == 0 ? word : line + " " + word;
                // A word wider than the whole width still gets a line to itself, because an empty
                // line is never closed here.
                if (line.Length > 0 && LineWidth(face, size, longer) > width)
                {
                    lines.Add(line);
                    line = word;
                }
                else
                {
                    line = longer;
                }
            }
            // An empty paragraph adds an empty line too, so blank lines count in Height.
            lines.Add(line);
        }
        return lines;
    }

    private double LineWidth(string face, int size, string line)
    {
        Font font = Choose(face, size);
        double scale = (double)size / font.Size, width = 0;
        // Runes keep a surrogate pair one letter. Tracking is added after scaling: an advance of
        // 20 at half size gives 20 * 0.5 - 0.5 = 9.5. A letter that the font lacks adds only the
        // tracking.
        foreach (Rune letter in line.EnumerateRunes())
            width += font.Advances.GetValueOrDefault(letter.Value) * scale + Tracking;
        return width;
    }

    /// <summary>The smallest font that is large enough, else the largest.</summary>
    private Font Choose(string face, int size) =>
        _faces[face].Where(f => f.Size >= size).MinBy(f => f.Size) ?? _faces[face].MaxBy(f => f.Size)!;
}
