/*
 * Reads the files of a ZIP archive one after another, moving a single position through the bytes.
 * ReadEntry checks a local header and takes the name, extra fields and data behind it, in the
 * order in which they are stored; GetNextEntry skips folders, and GetEntries gathers the rest by
 * name. The walk ends at the central directory, which is not read. Take guards the fixed-size
 * reads and the stated lengths against the end of the array. Checksums and file sizes are only
 * passed on in the entry, for Zip to compare.
 */
using System.Buffers.Binary;
using System.Text;
using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// Walks an archive from front to back over its local headers. Archives are downloaded, so no length in them is trusted.
/// </summary>
public sealed class ZipReader(byte[]? bytes)
{
    private const uint LocalHeader = 0x04034B50;
    private const uint CentralHeader = 0x02014B50;
    private const uint EndOfDirectory = 0x06054B50;
    private const uint DescriptorSignature = 0x08074B50;
    private const int HeaderSize = 30;
    /// <summary>
    /// Bits 1 and 2 are hints about the compression, bit 3 puts the sizes behind the data and bit
    /// 11 marks UTF-8 names. Any other bit is refused, such as bit 0 for encryption.
    /// </summary>
    private const int SupportedFlags = 0x080E;
    private const int SizesFollowData = 0x08;
    private const int Stored = 0;
    private const int Deflated = 8;
    private const string Invalid = "Invalid Zip Data";

    private static readonly Logger Log = Logger.Of<ZipReader>();

    private int _position;

    public byte[] Bytes { get; private set; } = bytes ?? new byte[128];

    /// <summary>All files by name; of two with the same name the later one.</summary>
    public static Dictionary<string, ZipEntry> GetEntries(byte[] bytes)
    {
        var reader = new ZipReader(bytes);
        var entries = new Dictionary<string, ZipEntry>();
        while (reader.GetNextEntry() is { } entry)
            entries[entry.FileName] = entry;
        return entries;
    }

    /// <summary>The next file, or null at the end. Folders are left out.</summary>
    public ZipEntry? GetNextEntry()
    {
        while (ReadEntry() is { } entry)
        {
            if (!entry.FileName.EndsWith('/'))
                return entry;
        }
        return null;
    }

    /// <summary>
    /// Drops only this reader's hold on the array; entries already returned keep their slices of
    /// it.
    /// </summary>
    public void Clean() => Bytes = [];

    private ZipEntry? ReadEntry()
    {
        var signature = ReadUInt32();
        // An archive without files starts with the end record, so it gives null at once.
        if (signature is CentralHeader or EndOfDirectory)
            return null;
        if (signature != LocalHeader)
            throw new InvalidDataException(Invalid);
        // The signature is already read, so 26 bytes remain and each offset below is 4 less than
        // in the ZIP format: the flags stand at 6 there and at 2 here.
        var header = Take(HeaderSize - sizeof(uint)).Span;
        var flags = BinaryPrimitives.ReadUInt16LittleEndian(header[2..]);
        if ((flags & ~SupportedFlags) != 0)
            throw new InvalidDataException("Unsupported flags " + UIText.Of(flags));
        var method = BinaryPrimitives.ReadUInt16LittleEndian(header[4..]);
        if (method is not (Stored or Deflated))
            throw new InvalidDataException("Unsupported compression " + UIText.Of(method));
        var crc = BinaryPrimitives.ReadUInt32LittleEndian(header[10..]);
        var packedSize = BinaryPrimitives.ReadUInt32LittleEndian(header[14..]);
        var fileSize = BinaryPrimitives.ReadUInt32LittleEndian(header[18..]);
        var name = Encoding.UTF8.GetString(Take(BinaryPrimitives.ReadUInt16LittleEndian(header[22..])).Span);
        CheckExtraFields(Take(BinaryPrimitives.ReadUInt16LittleEndian(header[24..])).Span);
        // Take moves the position past the data, so the next call starts at the next header. The
        // entry holds a slice of the archive, not a copy.
        return (flags & SizesFollowData) == 0
            ? new ZipEntry(name, Take(packedSize), method == Deflated, fileSize, crc)
            : ReadWithDescriptor(name, method == Deflated, packedSize);
    }

    /// <summary>The sizes stand behind the data, so packed data must be unpacked to find its end.</summary>
    private ZipEntry ReadWithDescriptor(string name, bool compressed, uint packedSize)
    {
        Log.Debug("CRC32 is NULL, this is not optimal, just saying...");
        var start = _position;
        // Stored data does not show where it ends, so the size in the header must serve. For
        // packed data nothing is taken yet.
        var content = Take(compressed ? 0 : packedSize);
        if (compressed)
        {
            content = Zip.Inflate(Bytes.AsMemory(start), out var consumed);
            // Inflate reports how many packed bytes it used, and the descriptor starts right
            // behind them.
            _position = start + consumed;
        }
        var crc = ReadUInt32();
        // The signature before the checksum is optional, so the descriptor has 16 bytes with it
        // and 12 without.
        if (crc == DescriptorSignature)
            crc = ReadUInt32();
        // Skips the packed size; the file size comes next.
        ReadUInt32();
        // Marked as not compressed because the content is already unpacked. Arguments are
        // evaluated from left to right, but only one of them reads.
        return new ZipEntry(name, content, false, ReadUInt32(), crc);
    }

    private static void CheckExtraFields(ReadOnlySpan<byte> fields)
    {
        while (!fields.IsEmpty)
        {
            // A field is 2 bytes of id, 2 of size, then its data: 9 bytes with a stated size of 5
            // fit exactly, a size of 6 would need 10 and throws. The length is tested first, so
            // the size is read only when it is there.
            if (fields.Length < 4 || BinaryPrimitives.ReadUInt16LittleEndian(fields[2..]) is var size && fields.Length < size + 4)
                throw new InvalidDataException("Invalid extra fields data");
            fields = fields[(size + 4)..];
        }
    }

    private uint ReadUInt32() => BinaryPrimitives.ReadUInt32LittleEndian(Take(sizeof(uint)).Span);

    private ReadOnlyMemory<byte> Take(uint length)
    {
        // The comparison of uint and int is done in long, so a length above int.MaxValue does not
        // turn negative and the casts below keep its value.
        if (length > Bytes.Length - _position)
            throw new EndOfStreamException("The archive ends too early");
        _position += (int)length;
        return Bytes.AsMemory(_position - (int)length, (int)length);
    }
}
