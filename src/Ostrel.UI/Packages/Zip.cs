using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Text;
using Devari2D;

namespace Ostrel.UI;

/// <summary>Unpacks the files of archives and refuses content that is not what the archive says.</summary>
public static class Zip
{
    /// <summary>No file of the game comes near it; a small archive could unpack without end.</summary>
    private const int MaxFileSize = 512 * 1024 * 1024;

    private const int BufferSize = 65536;
    private const string Invalid = "Invalid Zip Data";

    public static byte[] GetBytes(ZipEntry entry)
    {
        var content = entry.Compressed ? Inflate(entry) : entry.Data.ToArray();
        if (content.Length != entry.FileSize || (entry.Crc32 is { } crc && crc != Digest.Crc32(content)))
            throw new InvalidDataException(Invalid);
        return content;
    }

    public static string GetString(ZipEntry entry) => Encoding.UTF8.GetString(GetBytes(entry));

    /// <summary>Unpacks data of unknown length and tells how many packed bytes it took.</summary>
    internal static byte[] Inflate(ReadOnlyMemory<byte> data, out int consumed)
    {
        using var source = new ByteByByteStream(data);
        using var deflate = new DeflateStream(source, CompressionMode.Decompress);
        using var output = new MemoryStream();
        var buffer = new byte[BufferSize];
        while (deflate.Read(buffer) is var read and > 0)
        {
            if (output.Length + read > MaxFileSize)
                throw new InvalidDataException(Invalid);
            output.Write(buffer, 0, read);
        }
        consumed = source.Consumed;
        return output.ToArray();
    }

    private static byte[] Inflate(ZipEntry entry)
    {
        if (entry.FileSize > MaxFileSize)
            throw new InvalidDataException(Invalid);
        MemoryMarshal.TryGetArray(entry.Data, out var packed);
        using var source = new MemoryStream(packed.Array!, packed.Offset, packed.Count, writable: false);
        using var deflate = new DeflateStream(source, CompressionMode.Decompress);
        // Grows with what really comes out, in case the stated size is made up.
        using var output = new MemoryStream((int)Math.Min(entry.FileSize, 16L * entry.Data.Length));
        // Most files are small. One byte more than a file has shows that it is longer than it says.
        var buffer = new byte[Math.Min(BufferSize, entry.FileSize + 1)];
        while (deflate.Read(buffer) is var read and > 0)
        {
            if (output.Length + read > entry.FileSize)
                throw new InvalidDataException(Invalid);
            output.Write(buffer, 0, read);
        }
        return output.Length == output.Capacity ? output.GetBuffer() : output.ToArray();
    }
}
