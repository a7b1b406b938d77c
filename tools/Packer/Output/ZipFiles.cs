/*
 * Builds a zip archive in memory. The entries are sorted by ordinal name and carry one fixed time,
 * so the order in which the caller hands over the files and the hour of the run leave no trace in
 * the bytes.
 */
using System.IO.Compression;

namespace Ostrel.Packer;

/// <summary>Writes archives whose bytes depend on nothing but their files.</summary>
public static class ZipFiles
{
    private static readonly DateTimeOffset AnyTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static byte[] Write(IEnumerable<(string Name, byte[] Bytes)> files)
    {
        using var output = new MemoryStream();
        using (var archive = new ZipArchive(output, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, bytes) in files.OrderBy(f => f.Name, StringComparer.Ordinal))
            {
                // Pictures are packed already.
                bool stored = name.EndsWith(".png", StringComparison.Ordinal);
                ZipArchiveEntry entry = archive.CreateEntry(name, stored ? CompressionLevel.NoCompression : CompressionLevel.Fastest);
                entry.LastWriteTime = AnyTime;
                using Stream stream = entry.Open();
                stream.Write(bytes);
            }
        }
        // The archive writes its directory when it is disposed, so the bytes are complete only
        // after the block above.
        return output.ToArray();
    }
}
