using System.Runtime.InteropServices;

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

    /// <param name="rgba">4 bytes a pixel, top row first.</param>
    public AlphaMask(int width, ReadOnlySpan<byte> rgba)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(rgba);
        _rows = new int[pixels.Length / width + 1];
        for (var y = 1; y < _rows.Length; y++)
            _rows[y] = _rows[y - 1] + CountRuns(pixels.Slice((y - 1) * width, width));
        _starts = new ushort[_rows[^1]];
        _values = new byte[_rows[^1]];
        var run = 0;
        for (var y = 0; y < _rows.Length - 1; y++)
        {
            var row = pixels.Slice(y * width, width);
            for (var x = 0; x < width; x++)
            {
                if (x == 0 || Differ(row[x - 1], row[x]))
                    (_starts[run], _values[run++]) = ((ushort)x, (byte)(row[x] >> 24));
            }
        }
    }

    public byte this[int x, int y]
    {
        get
        {
            var run = Array.BinarySearch(_starts, _rows[y], _rows[y + 1] - _rows[y], (ushort)x);
            return _values[run < 0 ? ~run - 1 : run];
        }
    }

    private static int CountRuns(ReadOnlySpan<uint> row)
    {
        var runs = 1;
        for (var x = 1; x < row.Length; x++)
            runs += Differ(row[x - 1], row[x]) ? 1 : 0;
        return runs;
    }

    private static bool Differ(uint pixel, uint next) => (pixel ^ next) > 0xFFFFFF;
}
