using System.Globalization;

namespace Ostrel.Packer;

/// <summary>Plots are written as ranges, "36-40,29-34;42,30" (columns, rows); the game wants every tile.</summary>
public static class GroundTiles
{
    /// <exception cref="FormatException">A part is no range of whole numbers.</exception>
    public static string Expand(string ranges) => string.Join(';',
        from range in ranges.Split(';', StringSplitOptions.RemoveEmptyEntries)
        let sides = range.Split(',')
        from column in Range(sides[0])
        from row in Range(sides.Length == 2 ? sides[1] : "")
        select $"{column},{row}");

    private static IEnumerable<int> Range(string text)
    {
        string[] ends = text.Split('-');
        int first = int.Parse(ends[0], CultureInfo.InvariantCulture);
        int last = int.Parse(ends[^1], CultureInfo.InvariantCulture);
        return last >= first ? Enumerable.Range(first, last - first + 1) : throw new FormatException($"{text} runs backwards");
    }
}
