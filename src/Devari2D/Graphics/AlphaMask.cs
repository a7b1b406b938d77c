namespace Devari2D;

/// <summary>
/// The alpha of every pixel of a picture, as runs of equal values. Most of a page is either empty or solid, so this takes a
/// fifth of a byte a pixel.
/// </summary>
internal sealed class AlphaMask
{
    /// <summary>Where the runs of each row begin, and after the last row their number.</summary>
    private readonly int[] _rows;
    private readonly ushort[] _starts;
    private readonly byte[] _values;

    /// <param name="pixels">Their highest byte is the alpha; top row first.</param>
    public AlphaMask(int width, ReadOnlySpan<uint> pixels)
    {
        var (starts, values) = (new List<ushort>(), new List<byte>());
        _rows = new int[pixels.Length / width + 1];
        for (var y = 0; y < _rows.Length - 1; y++)
        {
            var row = pixels.Slice(y * width, width);
            for (int x = 0, length; x < width; x += length)
            {
                var alpha = row[x] & 0xFF000000;
                length = row[x..].IndexOfAnyExceptInRange(alpha, alpha | 0xFFFFFF);
                if (length < 0)
                    length = width - x;
                starts.Add((ushort)x);
                values.Add((byte)(alpha >> 24));
            }
            _rows[y + 1] = starts.Count;
        }
        (_starts, _values) = ([.. starts], [.. values]);
    }

    public byte this[int x, int y]
    {
        get
        {
            var run = Array.BinarySearch(_starts, _rows[y], _rows[y + 1] - _rows[y], (ushort)x);
            return _values[run < 0 ? ~run - 1 : run];
        }
    }
}
