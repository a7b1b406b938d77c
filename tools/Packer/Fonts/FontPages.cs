/*
 * Makes a picture and a description for each row of the table of fonts, or takes them from the
 * cache, while the constructor runs. The letters must be read before the fonts are made, and the
 * fonts before Measure, which parses their descriptions.
 */
using System.Text;
using System.Xml.Linq;

namespace Ostrel.Packer;

/// <summary>All bitmap fonts of the content, made once for both packages.</summary>
public sealed class FontPages
{
    private const string Folder = "ui/font/";

    private readonly SourceIndex _sources;
    private readonly BuildCache _cache;
    private readonly ErrorList _errors;
    private readonly Rune[] _letters;

    public sealed record Page(FontRecipe Recipe, byte[] Png, byte[] Description);

    public FontPages(SourceIndex sources, BuildCache cache, ErrorList errors)
    {
        (_sources, _cache, _errors) = (sources, cache, errors);
        _letters = [.. File.ReadAllText(sources.Find(Folder + "letters.txt")!.Path).EnumerateRunes().Where(r => r.Value > ' '), new Rune(' '), new Rune('\u00A0')];
        SourceFile table = sources.Find(Folder + "fonts.tsv")!;
        // Fonts are made in parallel but stay in the order of the table; Make may thus run on
        // several threads at once.
        All = [.. FontRecipe.ReadAll(table.Path).AsParallel().AsOrdered().Select(Make)];
        Measure = new TextMeasure(All.Select(f => XElement.Parse(Encoding.UTF8.GetString(f.Description))));
    }

    public IReadOnlyList<Page> All { get; }

    public TextMeasure Measure { get; }

    private Page Make(FontRecipe recipe)
    {
        string[] files = [.. FontWeight.Files(Folder, recipe.Weight)];
        var missing = new List<Rune>();
        // The key holds all that shapes the font: the hashes of its files, the recipe and the
        // letters. The missing letters are known only when the font is really made, so the last
        // argument tells the cache whether there were any.
        byte[][] results = _cache.GetOrMake("font", files.Select(f => _sources.Find(f)!.Hash).Append(recipe.ToString()).Append(string.Concat(_letters)), () =>
        {
            using var weight = new FontWeight(Path.GetDirectoryName(_sources.Find(files[0])!.Path)!, recipe.Weight);
            BitmapFont font = BitmapFontMaker.Make(recipe, weight, _letters, missing);
            return [font.Page.ToPng(), Encoding.UTF8.GetBytes(font.Description.ToString())];
        }, () => missing.Count == 0);
        foreach (Rune letter in missing) _errors.Add(Folder + "letters.txt", 1, "font", $"no font file has \"{letter}\"");
        return new Page(recipe, results[0], results[1]);
    }
}
