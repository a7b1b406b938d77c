/*
 * Measures the texts of a layout in every language against the space that their node offers. Check
 * walks the tree and gives each node to CheckNode together with its parent, whose height may be
 * needed. CheckNode finds font, size and room through the style sheet, takes the wordings from
 * Translations and reports letters that the font lacks and texts that are too wide or too high.
 * Nodes without a known font, a size or a numeric width are left out, as there is nothing to
 * measure against.
 */
using System.Globalization;
using Ostrel.Game.Foundation;

namespace Ostrel.Packer;

/// <summary>Finds texts that are too long for their label or button in some language.</summary>
public sealed class TextFit(StyleSheet styles, TextTable texts, TextMeasure fonts, ErrorList errors)
{
    // Buttons keep this free at each side of their text.
    private const double ButtonMargin = 12;
    /// <summary>
    /// Put in place of each "%s" before measuring, so a text with a value is judged as if the value
    /// had two digits.
    /// </summary>
    private const string SampleValue = "88";

    public void Check(LayoutNode root)
    {
        foreach (LayoutNode parent in root.WithDescendants())
            foreach (LayoutNode node in parent.Children) CheckNode(node, parent);
    }

    private void CheckNode(LayoutNode node, LayoutNode parent)
    {
        if (styles.Value(node, "textFormat") is not { } format || ResourceTag.Read(format) is not { } font || !fonts.HasFace(font.Arguments[0])) return;
        if (Number(node, "width") is not { } width) return;
        string face = font.Arguments[0];
        if (font.Arguments.Length < 2 || !int.TryParse(font.Arguments[1], CultureInfo.InvariantCulture, out int size)) return;
        bool wraps = styles.Value(node, "wordWrap") == "true";
        // A label uses its full width, other nodes lose both margins and the icon: a button 200
        // wide with an icon and a gap of 4 has 200 - 24 - 44 = 132 left.
        double room = width - (node.ClassName == "Label" ? 0 : 2 * ButtonMargin + IconRoom(node));
        foreach (LayoutAttribute attribute in node.Attributes.Where(a => a.Name == "text" || a.Name.EndsWith(".text", StringComparison.Ordinal)))
        {
            foreach (var (language, text) in Translations(attribute.Value))
            {
                string missing = fonts.MissingLetters(face, text);
                if (missing.Length > 0) Refuse(attribute, $"the font {face} has no \"{missing}\" for {language}");
                // For wrapped text the widest line counts, so this exceeds the room only where
                // wrapping still leaves a line too long.
                double needed = wraps ? fonts.Wrap(face, size, text, room).Max(line => fonts.Width(face, size, line)) : fonts.Width(face, size, text);
                // One unit of excess is tolerated in both directions. The height is looked at only
                // when the text wraps and its width fits; a node without a height of its own is
                // held to that of its parent.
                if (needed > room + 1) Refuse(attribute, $"\"{text}\" ({language}) is {Rounded(needed)} wide, there is room for {Rounded(room)}");
                else if (wraps && (Number(node, "height") ?? Number(parent, "height")) is { } height && fonts.Height(face, size, text, room) > height + 1)
                    Refuse(attribute, $"\"{text}\" ({language}) is {Rounded(fonts.Height(face, size, text, room))} high, there is room for {Rounded(height)}");
            }
        }
    }

    private IEnumerable<(string Language, string Text)> Translations(string value)
    {
        // The first code that the text table knows supplies the wording in each language. Without
        // one, a value with "${" yields nothing, since its text is not known here, and a plain
        // value is checked once as the default language.
        string[] codes = [.. LayoutChecker.CodesIn(value).Where(texts.Contains)];
        IEnumerable<(string, string)> all = codes.Length == 0
            ? value.Contains("${", StringComparison.Ordinal) ? [] : [(GameLanguages.Default, value)]
            : texts.LanguageCodes.Select(language => (language, texts.Get(codes[0], language)));
        // The tables write a line break as a backslash and an n; it must be a real break before
        // the text is measured.
        return all.Select(t => (t.Item1, t.Item2.Replace("%s", SampleValue, StringComparison.Ordinal).Replace("\\n", "\n", StringComparison.Ordinal)));
    }

    private double IconRoom(LayoutNode node)
    {
        if (styles.Value(node, "icon") is null) return 0;
        const double smallIcon = 40;
        return smallIcon + (Number(node, "gap") ?? 0);
    }

    /// <summary>
    /// Null when the attribute is missing or is no plain number, which callers treat as not given.
    /// </summary>
    private double? Number(LayoutNode node, string attribute) =>
        double.TryParse(styles.Value(node, attribute), NumberStyles.Float, CultureInfo.InvariantCulture, out double value) ? value : null;

    private static string Rounded(double value) => Math.Ceiling(value).ToString(CultureInfo.InvariantCulture);

    private void Refuse(LayoutAttribute attribute, string message) => errors.Add(attribute.Place.File, attribute.Place.Line, "text", message);
}
