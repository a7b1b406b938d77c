using System.Globalization;

namespace Ostrel.Packer;

/// <summary>
/// Finds the drawing behind the name of a package picture. "fish" is the icon in its own size, "fish_s" 40 pixels
/// wide, "fish_l" 128 and "fish_90" 90. Further names of a drawing stand in a table.
/// </summary>
public sealed class PictureStock
{
    private const string SkinFolder = "ui/skin/";
    private const string IconFolder = "ui/icon/";
    private const string PictureFolder = "ui/picture/";

    private readonly Dictionary<string, SourceFile> _drawings;
    private readonly Dictionary<string, string> _otherNames = [];

    /// <param name="Trimmed">Clear margins are cut off; such a picture can be scaled, but not sliced.</param>
    /// <param name="Alone">Too large for a shared page.</param>
    public sealed record Entry(string Name, SourceFile File, double? Width, bool Trimmed, bool Alone)
    {
        /// <summary>The picture as a file of its own.</summary>
        public byte[] Draw(BuildCache cache) => Width is null && !File.Name.EndsWith(".svg", StringComparison.Ordinal)
            ? System.IO.File.ReadAllBytes(File.Path)
            : cache.GetOrMake("picture", [File.Hash, $"{Width}"], () => [Picture.FromFile(File.Path, Width).ToPng()])[0];
    }

    public PictureStock(SourceIndex sources, ErrorList errors)
    {
        _drawings = new[] { SkinFolder, IconFolder, PictureFolder }.SelectMany(sources.In).GroupBy(f => f.ShortName).ToDictionary(g => g.Key, g => g.First());
        if (sources.Find("ui/icon/names.tsv") is not { } names) return;
        _drawings.Remove(names.ShortName);
        foreach (TableRow row in TableFile.Read(names.Path))
        {
            _otherNames[row["name"]] = row["drawing"];
            if (Find(row["name"]) is null) errors.Add(names.Name, row.Line, "picture", $"there is no drawing \"{row["drawing"]}\"");
        }
    }

    /// <summary>By all their names.</summary>
    public IEnumerable<string> Icons => _drawings.Where(d => d.Value.Name.StartsWith(IconFolder, StringComparison.Ordinal)).Select(d => d.Key).Concat(_otherNames.Keys);

    public Entry? Find(string name)
    {
        string drawing = _otherNames.GetValueOrDefault(name, name);
        double? width = null;
        if (!_drawings.TryGetValue(drawing, out SourceFile? file))
        {
            int cut = drawing.LastIndexOf('_');
            if (cut < 0 || (width = WidthOf(drawing[(cut + 1)..])) is null || !_drawings.TryGetValue(drawing[..cut], out file)) return null;
        }
        bool alone = file.Name.StartsWith(PictureFolder, StringComparison.Ordinal);
        return new Entry(name, file, width, file.Name.StartsWith(IconFolder, StringComparison.Ordinal), alone);
    }

    private static double? WidthOf(string suffix) => suffix switch
    {
        "s" => 40,
        "l" => 128,
        _ => int.TryParse(suffix, NumberStyles.None, CultureInfo.InvariantCulture, out int width) && width > 0 ? width : null,
    };
}
