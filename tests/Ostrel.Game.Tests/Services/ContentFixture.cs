/*
 * Builds the smallest valid-looking content for the asset tests in memory, so that they need no
 * files of their own for pictures, atlases, scenes and archives. The methods are independent of
 * each other and return finished byte arrays; only Png relies on Chunk, which frames and sums its
 * parts.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Ostrel.Game.Tests;

/// <summary>Small content files of each kind, made byte by byte.</summary>
internal static class ContentFixture
{
    /// <summary>A grey picture.</summary>
    public static byte[] Png(int width, int height)
    {
        using var pixels = new MemoryStream();
        // The packed stream must be closed before the pixels are taken, since closing writes its
        // last block and checksum; leaveOpen keeps the memory stream usable after that.
        using (var packed = new ZLibStream(pixels, CompressionLevel.Fastest, leaveOpen: true))
        {
            // One filter byte, left 0 for none, and one byte per pixel: an 8 by 4 picture packs
            // four rows of 9 bytes.
            var row = new byte[1 + width];
            for (var y = 0; y < height; y++)
                packed.Write(row);
        }
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        // Eight bits per sample. The four bytes after it stay 0, which means grey, the standard
        // packing and filtering, and no interlace.
        header[8] = 8;
        return
        [
            0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10,
            .. Chunk("IHDR", header), .. Chunk("IDAT", pixels.ToArray()), .. Chunk("IEND", []),
        ];
    }

    public static byte[] Atlas(string name, int width) =>
        Encoding.UTF8.GetBytes($"""<TextureAtlas><SubTexture name="{name}" x="0" y="0" width="{width}" height="1"/></TextureAtlas>""");

    /// <summary>A scene of one triangle with the texture of that path.</summary>
    public static byte[] Scene(string texturePath)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write("G3D1"u8);
        writer.Write((ushort)1);
        writer.Write((ushort)1);
        Text("texture");
        Text(texturePath);
        writer.Write((ushort)1);
        Text("hull");
        writer.Write((ushort)1);
        writer.Write((ushort)0);
        // The indices 0, 5, 10 and 15 are the diagonal, so this is the identity matrix.
        for (var i = 0; i < 16; i++)
            writer.Write(i % 5 == 0 ? 1f : 0f);
        writer.Write(3);
        for (var i = 0; i < 3 * 8; i++)
            writer.Write(0f);
        foreach (var number in (int[])[3, 0, 1, 2])
            writer.Write(number);
        return stream.ToArray();

        void Text(string text)
        {
            // A 16-bit length goes first, unlike the prefix of BinaryWriter's own strings. It
            // counts characters, which equals the bytes for the ASCII texts used here.
            writer.Write((ushort)text.Length);
            writer.Write(Encoding.UTF8.GetBytes(text));
        }
    }

    public static byte[] Zip(string name, string content)
    {
        using var stream = new MemoryStream();
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
        {
            using var entry = archive.CreateEntry(name).Open();
            entry.Write(Encoding.UTF8.GetBytes(content));
        }
        // Taken only after the archive is closed, because closing writes the directory of the zip.
        return stream.ToArray();
    }

    private static byte[] Chunk(string name, byte[] data)
    {
        // The 12 extra bytes are length, name and checksum, 4 each. The sum covers name and data
        // but not the length.
        var chunk = new byte[data.Length + 12];
        BinaryPrimitives.WriteInt32BigEndian(chunk, data.Length);
        Encoding.ASCII.GetBytes(name, chunk.AsSpan(4));
        data.CopyTo(chunk, 8);
        BinaryPrimitives.WriteUInt32BigEndian(chunk.AsSpan(data.Length + 8), Digest.Crc32(chunk.AsSpan(4, data.Length + 4)));
        return chunk;
    }
}
