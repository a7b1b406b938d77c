/*
 * Holds a picture as an array of pixels and does what the packer needs with it: reading, scaling,
 * trimming, copying onto a page and encoding. Encoded images and SVG drawings both pass through
 * FromImage, which brings them into the one pixel layout that Info describes. Scaling and SVG
 * drawing happen on premultiplied surfaces, and FromImage turns the result back into plain
 * colours. For a page, Put is called for each part first and SpreadColours once afterwards, since
 * it fills only the pixels that are still zero.
 */
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Ostrel.Packer;

/// <summary>Pixels of four bytes (red, green, blue, alpha); colours are not multiplied by alpha.</summary>
public sealed class Picture(int width, int height)
{
    /// <summary>
    /// Alpha is the fourth byte in memory, which is the highest one of a little-endian uint.
    /// </summary>
    private const uint AlphaMask = 0xFF000000;

    public int Width { get; } = width;
    public int Height { get; } = height;
    /// <summary>
    /// Row by row without padding: the pixel at x, y has the index y * Width + x, and a row takes
    /// Width * 4 bytes.
    /// </summary>
    public uint[] Pixels { get; } = new uint[width * height];

    /// <exception cref="BrokenFileException">The file is no picture.</exception>
    public static Picture FromFile(string path, double? width = null) =>
        path.EndsWith(".svg", StringComparison.Ordinal) ? FromSvg(path, width) : FromEncoded(File.ReadAllBytes(path), path).Scaled(width);

    /// <summary>Read from the first bytes, without the pixels.</summary>
    /// <exception cref="BrokenFileException">The file is no picture.</exception>
    public static SKSizeI SizeOf(string path) => SKBitmap.DecodeBounds(path) is { IsEmpty: false } bounds ? bounds.Size : throw new BrokenFileException(path, "it is no picture");

    public static Picture FromEncoded(byte[] bytes, string name)
    {
        // Bytes that are no picture give empty bounds. They are then not decoded, and the null
        // bitmap leads to the exception below.
        SKImageInfo bounds = SKBitmap.DecodeBounds(bytes);
        using SKBitmap? bitmap = bounds.IsEmpty ? null : SKBitmap.Decode(bytes, Info(bounds.Width, bounds.Height));
        if (bitmap is null) throw new BrokenFileException(name, "it is no picture");
        using var image = SKImage.FromBitmap(bitmap);
        return FromImage(image);
    }

    public static Picture FromImage(SKImage image)
    {
        var picture = new Picture(image.Width, image.Height);
        unsafe
        {
            // The array must stay pinned while Skia writes to it through the raw pointer.
            fixed (uint* pixels = picture.Pixels)
                image.ReadPixels(Info(image.Width, image.Height), (nint)pixels, image.Width * 4, 0, 0);
        }
        return picture;
    }

    /// <summary>Draws an SVG file, as wide as wanted or else in its own size.</summary>
    private static Picture FromSvg(string path, double? width)
    {
        using var svg = new SKSvg();
        SKPicture? drawing;
        try
        {
            drawing = svg.Load(path);
        }
        catch (XmlException error)
        {
            throw new BrokenFileException(path, error.Message);
        }
        if (drawing is null) throw new BrokenFileException(path, "it is no drawing");
        SKRect bounds = drawing.CullRect;
        // Without a wanted width this is 1. One factor serves both directions, so the proportions
        // stay.
        float scale = (float)((width ?? bounds.Width) / bounds.Width);
        // The small deduction keeps a rounding error of the float scale from adding a pixel:
        // 40.004 becomes 40 and not 41, while 40.3 still becomes 41.
        var info = new SKImageInfo(
            (int)MathF.Ceiling(bounds.Width * scale - 0.01f), (int)MathF.Ceiling(bounds.Height * scale - 0.01f),
            SKColorType.Rgba8888, SKAlphaType.Premul);
        using SKSurface surface = SKSurface.Create(info);
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.Scale(scale);
        // The bounds of a drawing need not start at zero; this moves their corner to that of the
        // surface. It is called after Scale and therefore counts in units of the drawing.
        surface.Canvas.Translate(-bounds.Left, -bounds.Top);
        surface.Canvas.DrawPicture(drawing);
        using SKImage image = surface.Snapshot();
        return FromImage(image);
    }

    private Picture Scaled(double? width)
    {
        // Returns the same object, not a copy, when there is nothing to scale.
        if (width is null || width == Width) return this;
        using SKImage image = ToImage();
        // The height follows the width and is rounded up: 100 x 33 at a width of 40 gives 13.2 and
        // so 14 rows.
        var info = new SKImageInfo((int)width, (int)Math.Ceiling(Height * width.Value / Width), SKColorType.Rgba8888, SKAlphaType.Premul);
        using SKSurface surface = SKSurface.Create(info);
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.DrawImage(image, new SKRect(0, 0, info.Width, info.Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using SKImage scaled = surface.Snapshot();
        return FromImage(scaled);
    }

    public SKImage ToImage()
    {
        unsafe
        {
            fixed (uint* pixels = Pixels) return SKImage.FromPixelCopy(Info(Width, Height), (nint)pixels);
        }
    }

    public byte[] ToPng()
    {
        unsafe
        {
            fixed (uint* pixels = Pixels)
            {
                using var map = new SKPixmap(Info(Width, Height), (nint)pixels, Width * 4);
                using SKData? data = map.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 6));
                return data?.ToArray() ?? throw new InvalidOperationException("the picture cannot be encoded");
            }
        }
    }

    /// <summary>The smallest rectangle that holds every visible pixel; one pixel when nothing is visible.</summary>
    public SKRectI VisibleBounds()
    {
        // Left and top start at the far side and right and bottom at zero, so the first visible
        // pixel sets all four. Right and bottom lie one past the last visible pixel.
        int left = Width, top = Height, right = 0, bottom = 0;
        for (int y = 0; y < Height; y++)
        {
            for (int x = 0; x < Width; x++)
            {
                if ((Pixels[y * Width + x] & AlphaMask) == 0) continue;
                left = Math.Min(left, x);
                right = Math.Max(right, x + 1);
                top = Math.Min(top, y);
                bottom = Math.Max(bottom, y + 1);
            }
        }
        // Right is at least 1 once a visible pixel was found, so 0 means that there was none.
        return right == 0 ? new SKRectI(0, 0, 1, 1) : new SKRectI(left, top, right, bottom);
    }

    /// <summary>
    /// Copies a part of another picture and repeats its outermost pixels around it, so that a stretched or
    /// scaled edge never shows the neighbour on the page.
    /// </summary>
    public void Put(Picture source, SKRectI part, int x, int y, int edge)
    {
        // The target must have room for the edge on every side of x, y. With an edge of 2 and a
        // part 10 high, the rows run from -2 to 11.
        for (int row = -edge; row < part.Height + edge; row++)
        {
            // Clamping repeats the outer rows: -2 and -1 read row 0, and 10 and 11 read row 9.
            int from = (part.Top + Math.Clamp(row, 0, part.Height - 1)) * source.Width + part.Left;
            int to = (y + row) * Width + x;
            Array.Copy(source.Pixels, from, Pixels, to, part.Width);
            // This runs for the repeated rows too, so the corners are filled with the corner
            // pixels of the part.
            for (int i = 1; i <= edge; i++)
            {
                Pixels[to - i] = source.Pixels[from];
                Pixels[to + part.Width - 1 + i] = source.Pixels[from + part.Width - 1];
            }
        }
    }

    /// <summary>
    /// Gives clear pixels the colour of their visible neighbours: a filter that mixes both then shows no dark rim.
    /// </summary>
    public void SpreadColours()
    {
        // Each pass carries colours one pixel further, so they reach two pixels from where they
        // began.
        for (int pass = 0; pass < 2; pass++)
        {
            // Neighbours are read from a copy. Otherwise a colour set in this pass would run on
            // along the row within the same pass.
            uint[] before = (uint[])Pixels.Clone();
            for (int y = 0; y < Height; y++)
            {
                for (int x = 0; x < Width; x++)
                {
                    if (before[y * Width + x] == 0) Pixels[y * Width + x] = NeighbourColour(before, x, y);
                }
            }
        }
    }

    /// <summary>
    /// Takes the first neighbour that is not zero, in the order left, right, above, below, and
    /// drops its alpha. The pixel thus stays clear: 0xFF2040C0 gives 0x002040C0. In the second
    /// pass, pixels coloured by the first one count as neighbours as well.
    /// </summary>
    private uint NeighbourColour(uint[] pixels, int x, int y)
    {
        if (x > 0 && pixels[y * Width + x - 1] is var left and not 0) return left & ~AlphaMask;
        if (x < Width - 1 && pixels[y * Width + x + 1] is var right and not 0) return right & ~AlphaMask;
        if (y > 0 && pixels[(y - 1) * Width + x] is var above and not 0) return above & ~AlphaMask;
        if (y < Height - 1 && pixels[(y + 1) * Width + x] is var below and not 0) return below & ~AlphaMask;
        return 0;
    }

    private static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
}
