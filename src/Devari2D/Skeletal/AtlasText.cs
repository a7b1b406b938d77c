using System.Globalization;

namespace Devari2D;

/// <summary>The description of a skeleton's picture page: its name, lines about it, then each region with its own lines.</summary>
internal static class AtlasText
{
    /// <summary>Makes a texture for every region of the page, by the region's name. None of them is registered.</summary>
    public static Dictionary<string, GTexture> Read(string text, GTexture page)
    {
        var regions = new Dictionary<string, GTexture>();
        var lines = text.Split('\n');
        var index = 0;
        while (index < lines.Length && lines[index].Trim().Length == 0)
            index++;
        index++;
        while (index < lines.Length && lines[index].Contains(':', StringComparison.Ordinal))
            index++;
        while (index < lines.Length)
        {
            var name = lines[index++].Trim();
            if (name.Length == 0)
                continue;
            var values = new Dictionary<string, string>();
            while (index < lines.Length && lines[index].IndexOf(':') is var colon && colon > 0)
            {
                values[lines[index][..colon].Trim()] = lines[index][(colon + 1)..].Trim();
                index++;
            }
            regions[name] = CreateRegion(name, values, page);
        }
        return regions;
    }

    private static GTexture CreateRegion(string name, Dictionary<string, string> values, GTexture page)
    {
        var (x, y) = Pair(name, values, "xy");
        var (width, height) = Pair(name, values, "size");
        var rotated = values.GetValueOrDefault("rotate") == "true";
        // A turned region lies on its side on the page.
        var region = rotated ? new GRectangle(x, y, height, width) : new GRectangle(x, y, width, height);
        if (region.X < 0 || region.Y < 0 || region.Right > page.NativeWidth || region.Bottom > page.NativeHeight)
            throw new InvalidDataException($"Region {name} lies outside its page.");
        return new GTexture(name, page.NativeImage, page.Page, region, page.ScaleFactor, Frame(name, values, height), rotated);
    }

    /// <summary>The picture before its empty margin was cut off, from its upper left corner. The offset counts from the lower one.</summary>
    private static GRectangle? Frame(string name, Dictionary<string, string> values, int height)
    {
        if (!values.ContainsKey("orig") || !values.ContainsKey("offset"))
            return null;
        var (fullWidth, fullHeight) = Pair(name, values, "orig");
        var (left, bottom) = Pair(name, values, "offset");
        return new GRectangle(-left, bottom + height - fullHeight, fullWidth, fullHeight);
    }

    private static (int First, int Second) Pair(string name, Dictionary<string, string> values, string key)
    {
        var parts = values.GetValueOrDefault(key, "").Split(',');
        return parts.Length == 2
            && int.TryParse(parts[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out var first)
            && int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var second)
            ? (first, second)
            : throw new InvalidDataException($"Region {name} has no {key}.");
    }
}
