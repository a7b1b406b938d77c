/*
 * Packs many pictures into one page and describes their places in XML. Pack sorts the entries,
 * lets FindPlaces look for a page size on which a SkylinePacker can place them all, copies each
 * part with a border of repeated pixels, and spreads colours into the clear pixels before the page
 * is encoded. The sorted entries and their places are parallel arrays: the same index means the
 * same picture in both.
 */
using System.Xml.Linq;

namespace Ostrel.Packer;

/// <summary>One page with many pictures, and the XML text that says where each of them is.</summary>
public sealed record Atlas(byte[] Png, byte[] Xml)
{
    /// <summary>
    /// Pixels kept around each part on all four sides, so two neighbours lie at least four pixels
    /// apart.
    /// </summary>
    private const int Edge = 2;

    /// <param name="source">Is named when the pictures do not fit.</param>
    public static Atlas Pack(string source, IEnumerable<AtlasEntry> entries, int largestSide)
    {
        // Tall pictures go first, which leaves fewer gaps under the skyline. The name settles
        // ties, so the order of the input does not decide between pictures of equal size with
        // different names.
        AtlasEntry[] sorted = [.. entries.OrderByDescending(e => e.Part.Height).ThenByDescending(e => e.Part.Width).ThenBy(e => e.Name, StringComparer.Ordinal)];
        (int X, int Y)[] places = FindPlaces(sorted, largestSide)
            ?? throw new BrokenFileException(source, $"{sorted.Length} pictures need more than a page of {largestSide} x {largestSide}");
        // Nothing is stored or held in memory beyond the last picture.
        var page = new Picture(
            sorted.Zip(places).Max(p => p.Second.X + p.First.Part.Width + Edge),
            sorted.Zip(places).Max(p => p.Second.Y + p.First.Part.Height + Edge));
        for (int i = 0; i < sorted.Length; i++)
            page.Put(sorted[i].Picture, sorted[i].Part, places[i].X, places[i].Y, Edge);
        page.SpreadColours();
        return new Atlas(page.ToPng(), Describe(sorted, places));
    }

    private static (int X, int Y)[]? FindPlaces(AtlasEntry[] entries, int largestSide)
    {
        // Summed as long, borders included. A page with a smaller area cannot hold the pictures,
        // so the costly placing is not tried on it.
        long area = entries.Sum(e => (long)(e.Part.Width + 2 * Edge) * (e.Part.Height + 2 * Edge));
        int width = 64, height = 64;
        while (true)
        {
            if ((long)width * height >= area && TryPlaceAll(entries, width, height) is { } places) return places;
            // The sides double in turn: 64 x 64, 128 x 64, 128 x 128, 256 x 128. The height never
            // passes the width, so testing the width against the limit covers both sides.
            if (width <= height) width *= 2;
            else height *= 2;
            if (width > largestSide) return null;
        }
    }

    private static (int X, int Y)[]? TryPlaceAll(AtlasEntry[] entries, int width, int height)
    {
        var packer = new SkylinePacker(width, height);
        var places = new (int X, int Y)[entries.Length];
        for (int i = 0; i < entries.Length; i++)
        {
            if (!packer.TryPlace(entries[i].Part.Width + 2 * Edge, entries[i].Part.Height + 2 * Edge, out int x, out int y)) return null;
            // The packer places the part with its border; the stored place is that of the part
            // itself. A rectangle at 0, 0 gives 2, 2.
            places[i] = (x + Edge, y + Edge);
        }
        return places;
    }

    private static byte[] Describe(AtlasEntry[] entries, (int X, int Y)[] places)
    {
        var root = new XElement("TextureAtlas");
        foreach (var (entry, place) in entries.Zip(places).OrderBy(p => p.First.Name, StringComparer.Ordinal))
        {
            var element = new XElement("SubTexture",
                new XAttribute("name", entry.Name), new XAttribute("x", place.X), new XAttribute("y", place.Y),
                new XAttribute("width", entry.Part.Width), new XAttribute("height", entry.Part.Height));
            // Only trimmed entries have a frame. Its left and top are zero or negative: a part cut
            // out at 5, 3 has a frame at -5, -3.
            if (entry.Frame is { } frame)
            {
                element.Add(new XAttribute("frameX", frame.Left), new XAttribute("frameY", frame.Top),
                    new XAttribute("frameWidth", frame.Width), new XAttribute("frameHeight", frame.Height));
            }
            root.Add(element);
        }
        return System.Text.Encoding.UTF8.GetBytes(root.ToString());
    }
}
