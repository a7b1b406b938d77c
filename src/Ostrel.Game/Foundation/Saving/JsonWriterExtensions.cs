/*
 * Writes flags as 1 or 0 and id lists as one comma-separated text, built as bytes in a pooled
 * buffer because saved models are written every second and must not allocate.
 */
using System.Buffers;
using System.Text.Json;

namespace Ostrel.Game.Foundation;

/// <summary>The game's ways of writing values.</summary>
public static class JsonWriterExtensions
{
    /// <summary>
    /// The longest int, -2147483648, takes 11 characters, and the comma makes 12.
    /// </summary>
    private const int LongestIdWithComma = 12;

    public static void WriteFlag(this Utf8JsonWriter json, string key, bool on) => json.WriteNumber(key, on ? 1 : 0);

    /// <summary>Ids as one text, "12,7".</summary>
    public static void WriteIds(this Utf8JsonWriter json, string key, IReadOnlyList<int> ids)
    {
        // Room for the worst case, so TryFormat below cannot run out of space. The rented array
        // may be longer than asked, hence the separate length.
        var text = ArrayPool<byte>.Shared.Rent(ids.Count * LongestIdWithComma);
        var length = 0;
        for (var i = 0; i < ids.Count; i++)
        {
            if (i > 0)
                text[length++] = (byte)',';
            ids[i].TryFormat(text.AsSpan(length), out var written);
            length += written;
        }
        json.WriteString(key, text.AsSpan(0, length));
        // Only after WriteString has taken the bytes, since another renter may overwrite the array
        // from here on.
        ArrayPool<byte>.Shared.Return(text);
    }
}
