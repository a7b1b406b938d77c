/*
 * Turns text or bytes into MD5 strings and CRC-32 sums. The CRC works with a table of eight rows,
 * built once for the class; a sum over several pieces is made by passing the last result back in.
 */
using System.Security.Cryptography;
using System.Text;

namespace Devari2D;

/// <summary>Check sums of the game's files and messages. They find damage; they keep no secret.</summary>
public static class Digest
{
    private static readonly uint[] CrcTable = MakeCrcTable();

    /// <summary>Lower-case hexadecimal of the UTF-8 bytes.</summary>
    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public static string Md5(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    public static uint Crc32(ReadOnlySpan<byte> bytes) => Crc32(bytes, 0);

    /// <summary>Goes on from the sum of the bytes before.</summary>
    public static uint Crc32(ReadOnlySpan<byte> bytes, uint previous)
    {
        // Undoes the final inversion of the sum before, so that Crc32(b, Crc32(a)) equals the sum
        // of a followed by b; 0 starts afresh.
        var crc = ~previous;
        // Eight bytes a round, each through its own table.
        while (bytes.Length >= 8)
        {
            var low = crc ^ BitConverter.ToUInt32(bytes);
            var high = BitConverter.ToUInt32(bytes[4..]);
            // The first byte has seven more behind it in the round, so it takes row 7; the last
            // takes row 0.
            crc = CrcTable[7 * 256 + (int)(low & 0xFF)]
                ^ CrcTable[6 * 256 + (int)((low >> 8) & 0xFF)]
                ^ CrcTable[5 * 256 + (int)((low >> 16) & 0xFF)]
                ^ CrcTable[4 * 256 + (int)(low >> 24)]
                ^ CrcTable[3 * 256 + (int)(high & 0xFF)]
                ^ CrcTable[2 * 256 + (int)((high >> 8) & 0xFF)]
                ^ CrcTable[256 + (int)((high >> 16) & 0xFF)]
                ^ CrcTable[(int)(high >> 24)];
            bytes = bytes[8..];
        }
        foreach (var value in bytes)
            crc = CrcTable[(int)((crc ^ value) & 0xFF)] ^ (crc >> 8);
        return ~crc;
    }

    private static uint[] MakeCrcTable()
    {
        var table = new uint[8 * 256];
        for (var i = 0; i < 256; i++)
        {
            var value = (uint)i;
            for (var bit = 0; bit < 8; bit++)
                value = (value & 1) != 0 ? 0xEDB88320 ^ (value >> 1) : value >> 1;
            table[i] = value;
        }
        // Row k holds what a byte does to the sum once k zero bytes have followed it. A row is
        // made from the one before, so the order must go up.
        for (var i = 256; i < table.Length; i++)
            table[i] = table[(int)(table[i - 256] & 0xFF)] ^ (table[i - 256] >> 8);
        return table;
    }
}
