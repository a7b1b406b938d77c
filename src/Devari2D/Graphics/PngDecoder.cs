/*
 * Turns a PNG file into four bytes a pixel, with colours not yet multiplied by alpha. Decode walks
 * the chunks, fills header and palette, joins the compressed data, inflates it and hands the rows
 * to ReadRgba or ReadOthers. Both go from top to bottom, since a row's filter may refer to the
 * finished row above. Null means a kind not handled here, for which GNativeImage turns to its
 * general decoder; damage raises an exception.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Devari2D;

/// <summary>
/// Reads the kinds of PNG that our content is made of, with the system's own inflate: several times as fast as a decoder for
/// everything. Loops over all pixels ask for their best machine code at once: the player waits for the first pages, which are done
/// before the runtime would have noticed them.
/// </summary>
internal static class PngDecoder
{
    /// <summary>
    /// Length, type and checksum, four bytes each, that surround the data of a chunk.
    /// </summary>
    private const int ChunkFrame = 12;
    private const int Gray = 0;
    private const int Rgb = 2;
    private const int Palette = 3;
    private const int Rgba = 6;

    public static ReadOnlySpan<byte> Signature => [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    /// <summary>Four bytes a pixel, or null when the picture is of another kind.</summary>
    /// <exception cref="InvalidDataException">The picture is damaged.</exception>
    public static PixelBuffer? Decode(byte[] file)
    {
        if (!file.AsSpan().StartsWith(Signature))
            return null;
        var header = default(Header);
        // All 256 entries exist even if the file lists fewer, so no index read from a row can fall
        // outside.
        var palette = new uint[256];
        using var packed = new MemoryStream(file.Length);
        for (var at = Signature.Length; at + ChunkFrame <= file.Length;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(at));
            // A length beyond the int range reads as negative. The limit is subtracted rather than
            // added to the position, so that a huge length cannot overflow.
            if (length < 0 || length > file.Length - at - ChunkFrame)
                throw new InvalidDataException("cut off");
            var data = file.AsSpan(at + 8, length);
            switch (BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(at + 4)))
            {
                case 0x49484452 when header.Width == 0: // IHDR, of which the first counts
                    header = new Header(data);
                    // Asked before any pixel memory is taken; the caller can still decode the
                    // whole file another way.
                    if (!header.IsSupported)
                        return null;
                    break;
                case 0x504C5445: // PLTE
                    for (var i = 0; i < Math.Min(length / 3, palette.Length); i++)
                        palette[i] = data[i * 3] | (uint)data[i * 3 + 1] << 8 | (uint)data[i * 3 + 2] << 16 | 0xFF000000;
                    break;
                // Without a palette this chunk names one transparent colour instead of a list of
                // alphas.
                case 0x74524E53 when header.Type != Palette: // tRNS
                    return null;
                case 0x74524E53:
                    // Changes only the alpha that PLTE set to 255, so it must come after PLTE;
                    // entries beyond a short list stay opaque.
                    for (var i = 0; i < Math.Min(length, palette.Length); i++)
                        palette[i] = palette[i] & 0xFFFFFF | (uint)data[i] << 24;
                    break;
                case 0x49444154: // IDAT
                    // The chunks are pieces of a single zlib stream and can be inflated only once
                    // joined.
                    packed.Write(data);
                    break;
            }
            at += length + ChunkFrame;
        }
        packed.Position = 0;
        using var rows = new ZLibStream(packed, CompressionMode.Decompress);
        // The caller owns this buffer. Its size fits an int because GNativeImage checks the sides
        // first: 8192 x 8192 x 4 is 268,435,456. The memory is not cleared, so each row has to be
        // written in full.
        var pixels = new PixelBuffer(header.Width * header.Height * 4);
        if (header.Type == Rgba)
            ReadRgba(rows, header, pixels.Bytes);
        else
            ReadOthers(rows, header, palette, MemoryMarshal.Cast<byte, uint>(pixels.Bytes));
        return pixels;
    }

    /// <summary>The rows are what we want already.</summary>
    private static void ReadRgba(ZLibStream rows, in Header header, Span<byte> pixels)
    {
        Span<byte> filter = stackalloc byte[1];
        // The first row has nothing above it, which the filters count as zeros.
        ReadOnlySpan<byte> above = new byte[header.RowBytes];
        for (var y = 0; y < header.Height; y++)
        {
            var row = pixels.Slice(y * header.RowBytes, header.RowBytes);
            // Read apart from the row, so that the row lands directly in the picture and is
            // unfiltered in place.
            rows.ReadExactly(filter);
            rows.ReadExactly(row);
            if (filter[0] is 3 or 4)
                UnfilterPixels(filter[0] == 4, MemoryMarshal.Cast<byte, uint>(row), MemoryMarshal.Cast<byte, uint>(above));
            else
                Unfilter(filter[0], row, above, 4);
            // Points at the finished row within the picture; nothing is copied.
            above = row;
        }
    }

    private static void ReadOthers(ZLibStream rows, in Header header, uint[] palette, Span<uint> pixels)
    {
        // One byte more than the row, for the filter number in front of it.
        var buffer = new byte[1 + header.RowBytes];
        var row = buffer.AsSpan(1);
        var above = new byte[header.RowBytes];
        for (var y = 0; y < header.Height; y++)
        {
            rows.ReadExactly(buffer);
            Unfilter(buffer[0], row, above, header.PixelBytes);
            // The next read overwrites the buffer, and its filter needs this row unfiltered but
            // not yet turned into colours.
            row.CopyTo(above);
            var target = pixels.Slice(y * header.Width, header.Width);
            switch (header.Type)
            {
                case Palette when header.Depth == 8:
                    for (var x = 0; x < target.Length; x++)
                        target[x] = palette[row[x]];
                    break;
                case Palette:
                    for (var x = 0; x < target.Length; x++)
                    {
                        var bit = x * header.Depth;
                        // Pixels are packed from the highest bit down. With depth 2, pixel 5
                        // starts at bit 10: byte 1, shifted right by 8 - 2 - 2 = 4 and masked with
                        // 3.
                        target[x] = palette[row[bit >> 3] >> 8 - header.Depth - (bit & 7) & (1 << header.Depth) - 1];
                    }
                    break;
                case Gray:
                    for (var x = 0; x < target.Length; x++)
                        target[x] = row[x] * 0x010101u | 0xFF000000;
                    break;
                default:
                    for (var x = 0; x < target.Length; x++)
                        target[x] = row[x * 3] | (uint)row[x * 3 + 1] << 8 | (uint)row[x * 3 + 2] << 16 | 0xFF000000;
                    break;
            }
        }
    }

    /// <summary>Each byte was stored as its difference to what its neighbours let expect.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Unfilter(int filter, Span<byte> row, ReadOnlySpan<byte> above, int pixel)
    {
        switch (filter)
        {
            case 0:
                break;
            case 1:
                // Runs left to right, because each byte needs its left neighbour already restored;
                // the first pixel has none and stays. Sums wrap at 256: 250 + 10 gives 4.
                for (var i = pixel; i < row.Length; i++)
                    row[i] += row[i - pixel];
                break;
            case 2:
                AddRow(row, above);
                break;
            case 3:
                // The sum is halved as an int, before the cast, so its ninth bit is kept: 200 and
                // 101 give 150.
                for (var i = 0; i < row.Length; i++)
                    row[i] += (byte)((i < pixel ? 0 : row[i - pixel]) + above[i] >> 1);
                break;
            case 4:
                // With left and corner zero, the nearest value is the one above.
                for (var i = 0; i < pixel; i++)
                    row[i] += above[i];
                for (var i = pixel; i < row.Length; i++)
                    row[i] += Nearest(row[i - pixel], above[i], above[i - pixel]);
                break;
            default:
                throw new InvalidDataException("unknown filter");
        }
    }

    /// <summary>The two filters that most rows of our pages have, for the four bytes of a pixel at once.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void UnfilterPixels(bool nearest, Span<uint> row, ReadOnlySpan<uint> above)
    {
        var (left, corner) = (Vector128<short>.Zero, Vector128<short>.Zero);
        for (var x = 0; x < row.Length; x++)
        {
            var up = Widen(above[x]);
            // The mask wraps the sum to 0 to 255, as byte arithmetic would, because this pixel is
            // the left neighbour of the next.
            left = (Widen(row[x]) + (nearest ? Nearest(left, up, corner) : (left + up) >> 1)) & Vector128.Create((short)0xFF);
            row[x] = Vector128.Narrow(left, left).AsUInt32()[0];
            corner = up;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector128<short> Widen(uint pixel) => Vector128.WidenLower(Vector128.CreateScalar(pixel).AsByte()).AsInt16();

    /// <summary>
    /// Bytes depend only on the row above, not on each other, so whole vectors are added at once
    /// and the remainder singly.
    /// </summary>
    private static void AddRow(Span<byte> row, ReadOnlySpan<byte> above)
    {
        var at = 0;
        for (; at + Vector<byte>.Count <= row.Length; at += Vector<byte>.Count)
            (new Vector<byte>(row[at..]) + new Vector<byte>(above[at..])).CopyTo(row[at..]);
        for (; at < row.Length; at++)
            row[at] += above[at];
    }

    /// <summary>Of left, above and above left the one nearest to left + above - above left.</summary>
    private static byte Nearest(int left, int above, int corner)
    {
        // The estimate minus left is above - corner, so no estimate is computed. Left 10, above
        // 20, corner 12 estimate 18; the distances 8, 2 and 6 choose above.
        var toLeft = Math.Abs(above - corner);
        var toAbove = Math.Abs(left - corner);
        var toCorner = Math.Abs(left + above - 2 * corner);
        // Ties go to left, then above, then corner; another order would restore other bytes than
        // were stored.
        return (byte)(toLeft <= toAbove && toLeft <= toCorner ? left : toAbove <= toCorner ? above : corner);
    }

    /// <inheritdoc cref="Nearest(int, int, int)"/>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector128<short> Nearest(Vector128<short> left, Vector128<short> above, Vector128<short> corner)
    {
        var toLeft = Vector128.Abs(above - corner);
        var toAbove = Vector128.Abs(left - corner);
        // Lies between -510 and 510, which the 16-bit lanes hold.
        var toCorner = Vector128.Abs(left + above - corner - corner);
        var other = Vector128.ConditionalSelect(Vector128.LessThanOrEqual(toAbove, toCorner), above, corner);
        return Vector128.ConditionalSelect(Vector128.LessThanOrEqual(toLeft, Vector128.Min(toAbove, toCorner)), left, other);
    }

    /// <summary>
    /// A default value has width 0, by which Decode knows that no header was read yet.
    /// </summary>
    private readonly struct Header(ReadOnlySpan<byte> data)
    {
        private readonly byte _interlaced = data[12];

        public int Width { get; } = BinaryPrimitives.ReadInt32BigEndian(data);

        public int Height { get; } = BinaryPrimitives.ReadInt32BigEndian(data[4..]);

        public int Depth { get; } = data[8];

        public int Type { get; } = data[9];

        /// <summary>
        /// Interlaced pictures, 16-bit channels, grey with alpha and grey below 8 bits are left to
        /// the caller.
        /// </summary>
        public bool IsSupported => _interlaced == 0
            && (Type == Palette ? Depth is 1 or 2 or 4 or 8 : Depth == 8 && Type is Gray or Rgb or Rgba);

        /// <summary>How far the same channel of the pixel to the left lies back.</summary>
        public int PixelBytes => Type switch { Rgba => 4, Rgb => 3, _ => 1 };

        /// <summary>
        /// Packed palette rows are rounded up to whole bytes: 5 pixels of 2 bits take (10 + 7) / 8
        /// = 2.
        /// </summary>
        public int RowBytes => Type == Palette ? (Width * Depth + 7) / 8 : Width * PixelBytes;
    }
}
