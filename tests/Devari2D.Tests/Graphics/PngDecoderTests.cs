/*
 * Builds PNG files from random rows and compares the decoder's pixels with those of StbImageSharp.
 * MakePng compresses the rows and wraps them with Chunk, which adds length and checksum, so a
 * refusal comes from the contents and not from a broken container. The random seed depends on type
 * and depth, so a failing case can be repeated.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;
using StbImageSharp;

namespace Devari2D.Tests;

public sealed class PngDecoderTests
{
    /// <summary>
    /// An odd width leaves unused bits at the end of packed rows: 37 pixels of 1 bit take 5 bytes,
    /// of which 3 bits are spare. MakePng writes both sizes as single bytes, so they must stay
    /// below 256.
    /// </summary>
    private const int Width = 37;
    private const int Height = 20;

    /// <summary>Random bytes are a picture under any filter, so every kind is compared with a decoder that we did not write.</summary>
    [Theory]
    [InlineData(6, 8, 4)]
    [InlineData(2, 8, 3)]
    [InlineData(0, 8, 1)]
    [InlineData(3, 8, 1)]
    [InlineData(3, 4, 1)]
    [InlineData(3, 1, 1)]
    public void EveryKindAndFilterIsReadAsByAnother(byte type, byte depth, int channels)
    {
        var random = new Random(type * 8 + depth);
        var rowBytes = (Width * channels * depth + 7) / 8;
        var rows = new byte[Height * (rowBytes + 1)];
        random.NextBytes(rows);
        // The first byte of a row names its filter. Twenty rows use each of the five filters four
        // times.
        for (var y = 0; y < Height; y++)
            rows[y * (rowBytes + 1)] = (byte)(y % 5);
        var (colors, alphas) = (new byte[(1 << depth) * 3], new byte[3]);
        random.NextBytes(colors);
        random.NextBytes(alphas);
        var file = MakePng(type, depth, rows, colors, alphas);

        Assert.Equal(ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha).Data, PngDecoder.Decode(file)?.Bytes.ToArray());
        // The rows are cut before they are compressed, so the stream is intact but yields 9 bytes
        // too few.
        Assert.ThrowsAny<IOException>(() => PngDecoder.Decode(MakePng(type, depth, rows[..^9], colors, alphas)));
    }

    [Fact]
    public void OtherKindsAreLeftToOthers()
    {
        Assert.Null(PngDecoder.Decode(MakePng(2, 16, new byte[8], [], [])));
        Assert.Null(PngDecoder.Decode([0xFF, 0xD8, 0xFF]));
    }

    private static byte[] MakePng(byte type, byte depth, byte[] rows, byte[] colors, byte[] alphas)
    {
        using var packed = new MemoryStream();
        using (var deflate = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            deflate.Write(rows);
        byte[] header = [0, 0, 0, Width, 0, 0, 0, Height, depth, type, 0, 0, 0];
        // Three alphas serve up to 256 colours, and the remaining colours are opaque. With 1 bit
        // there are two colours, so one alpha is dropped.
        byte[] extras = type == 3 ? [.. Chunk("PLTE", colors), .. Chunk("tRNS", alphas[..Math.Min(alphas.Length, 1 << depth)])] : [];
        return [0x89, .. "PNG\r\n\x1a\n"u8, .. Chunk("IHDR", header), .. extras, .. Chunk("IDAT", packed.ToArray()), .. Chunk("IEND", [])];
    }

    private static byte[] Chunk(string name, byte[] data)
    {
        byte[] chunk = [0, 0, 0, 0, .. Encoding.ASCII.GetBytes(name), .. data, 0, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(chunk, data.Length);
        // The checksum covers name and data but not the length.
        BinaryPrimitives.WriteUInt32BigEndian(chunk.AsSpan(^4..), Digest.Crc32(chunk.AsSpan(4..^4)));
        return chunk;
    }
}
