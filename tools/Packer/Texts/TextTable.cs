/*
 * Merges the translation tables into one lookup from text code to its texts by language, and
 * writes one language at a time as UTF-8 lines. The constructor reads the files in the order given
 * and reports faulty rows to the ErrorList. A row without English text is left out, so each stored
 * code has an entry for the default language, which Get relies on as its fallback. Get throws for
 * an unknown code; Contains tells beforehand.
 */
using System.Text;
using Ostrel.Game.Foundation;

namespace Ostrel.Packer;

/// <summary>Every text of the game by code and language, read from all tables of the texts folder.</summary>
public sealed class TextTable
{
    /// <summary>
    /// Ordinal order makes the output of ToFile independent of culture and of the order of the
    /// tables.
    /// </summary>
    private readonly SortedDictionary<string, Dictionary<string, string>> _texts = new(StringComparer.Ordinal);
    private readonly SortedSet<string> _languages = new(StringComparer.Ordinal) { GameLanguages.Default };

    public TextTable(IEnumerable<SourceFile> files, ErrorList errors)
    {
        foreach (SourceFile file in files) Read(file, errors);
    }

    public IEnumerable<string> LanguageCodes => _languages;

    public bool Contains(string code) => _texts.ContainsKey(code);

    /// <summary>A text without a translation yet is shown in English.</summary>
    public string Get(string code, string language) =>
        _texts[code].TryGetValue(language, out string? text) ? text : _texts[code][GameLanguages.Default];

    /// <summary>The file that the game reads: code, mark and text, one entry a line.</summary>
    public byte[] ToFile(string language, Func<string, bool>? takesCode = null)
    {
        var file = new StringBuilder();
        foreach (string code in _texts.Keys.Where(code => takesCode?.Invoke(code) ?? true)) file.Append(code).Append("*#*").Append(Get(code, language).Replace("\\n", "@@@", StringComparison.Ordinal)).Append('\n');
        return Encoding.UTF8.GetBytes(file.ToString());
    }

    private void Read(SourceFile file, ErrorList errors)
    {
        (string Column, string Code)[] columns = [.. TableFile.Columns(file.Path).Join(GameLanguages.All, c => c, language => language.EnglishName, (c, language) => (c, language.Code))];
        // The join has dropped columns whose heading is no English language name. A language
        // counts as soon as it has a column, even if its cells are empty.
        _languages.UnionWith(columns.Select(c => c.Code));
        foreach (TableRow row in TableFile.Read(file.Path))
        {
            // Empty cells are left out, so that Get finds nothing there and falls back to English.
            Dictionary<string, string> texts = columns.Where(c => row[c.Column].Length > 0).ToDictionary(c => c.Code, c => row[c.Column]);
            if (!texts.TryGetValue(GameLanguages.Default, out string? english))
            {
                errors.Add(file.Name, row.Line, "text", $"{row["code"]} has no English text");
                continue;
            }
            // The first row with a code wins; a later one is reported and not stored, yet its
            // translations are still checked below.
            if (!_texts.TryAdd(row["code"], texts)) errors.Add(file.Name, row.Line, "text", $"{row["code"]} is there twice");
            foreach (var (language, text) in texts)
            {
                if (CountValues(text) != CountValues(english)) errors.Add(file.Name, row.Line, "text", $"{row["code"]} has another number of %s in {language}");
            }
        }
    }

    /// <summary>
    /// Split gives one piece more than there are marks: "%s of %s" falls into three pieces, hence
    /// 2.
    /// </summary>
    private static int CountValues(string text) => text.Split("%s").Length - 1;
}
