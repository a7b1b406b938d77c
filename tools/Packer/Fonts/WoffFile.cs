/*
 * Rebuilds a TrueType file in memory: a head of 12 bytes, a record of 16 bytes for each table,
 * then the tables themselves. ToTrueType reserves room for the head, unpacks and appends the
 * tables while it fills in their records, and writes the head last. Numbers are big-endian in both
 * formats.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Ostrel.Packer;

/// <summary>A web font file holds the tables of a TrueType file, each packed by itself; this puts them back.</summary>
public static class WoffFile
{
    private const uint Signature = 0x774F4646;
    private const int HeaderSize = 44;
    private const int EntrySize = 20;

    public static byte[] ToTrueType(byte[] woff)
    {
        if (woff.Length < HeaderSize || ReadUInt32(woff, 0) != Signature) throw new InvalidDataException("not a WOFF file");
        int tables = BinaryPrimitives.ReadUInt16BigEndian(woff.AsSpan(12));
        // These fields serve a binary search over the records. Ten tables give power 3, a range of
        // 16 * 8 = 128 and a rest of 160 - 128 = 32.
        int highestPower = (int)Math.Log2(tables);
        int position = 12 + 16 * tables;
        var head = new byte[position];
        woff.AsSpan(4, 4).CopyTo(head);
        WriteUInt16(head, 4, tables);
        WriteUInt16(head, 6, 16 << highestPower);
        WriteUInt16(head, 8, highestPower);
        WriteUInt16(head, 10, 16 * tables - (16 << highestPower));

        using var output = new MemoryStream();
        output.SetLength(position);
        for (int i = 0; i < tables; i++)
        {
            int entry = HeaderSize + EntrySize * i;
            byte[] table = Unpack(woff, entry);
            int record = 12 + 16 * i;
            woff.AsSpan(entry, 4).CopyTo(head.AsSpan(record));
            // The checksum is that of the unpacked table, so it stays valid; it is last in the
            // entry but second in the record.
            woff.AsSpan(entry + 16, 4).CopyTo(head.AsSpan(record + 4));
            BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(record + 8), position);
            BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(record + 12), table.Length);
            output.Position = position;
            output.Write(table);
            // Tables begin at multiples of four: one that ends at 226 is followed by one at 228.
            // SetLength fills the bytes between with zeros.
            position = (position + table.Length + 3) & ~3;
            output.SetLength(position);
        }
        output.Position = 0;
        output.Write(head);
        return output.ToArray();
    }

    private static byte[] Unpack(byte[] woff, int entry)
    {
        int offset = (int)ReadUInt32(woff, entry + 4), packed = (int)ReadUInt32(woff, entry + 8);
        var table = new byte[ReadUInt32(woff, entry + 12)];
        // Equal lengths mark a table that was stored as it is, which the inflater could not read.
        if (packed == table.Length)
        {
            woff.AsSpan(offset, packed).CopyTo(table);
            return table;
        }
        using var inflater = new ZLibStream(new MemoryStream(woff, offset, packed), CompressionMode.Decompress);
        // Throws if the packed data ends before the table is full.
        inflater.ReadExactly(table);
        return table;
    }

    private static uint ReadUInt32(byte[] bytes, int offset) => BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(offset));

    private static void WriteUInt16(byte[] bytes, int offset, int value) =>
        BinaryPrimitives.WriteUInt16BigEndian(bytes.AsSpan(offset), (ushort)value);
}
