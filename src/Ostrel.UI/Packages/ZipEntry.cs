namespace Ostrel.UI;

/// <summary>One file of an archive. Its content stays packed until somebody asks <see cref="Zip"/> for it.</summary>
public sealed record ZipEntry(string FileName, ReadOnlyMemory<byte> Data, bool Compressed, uint FileSize, uint? Crc32);
