namespace Ostrel.Game.Definitions;

/// <summary>The tiles of a board, row by row, for a <c>foreach</c> that allocates nothing.</summary>
public struct TileMapIterator(int size)
{
    private readonly int _half = size >> 1;
    private int _x;
    private int _rowEnd;
    private int _row;

    public readonly IsoPoint Current => new(_x, _row);

    public readonly TileMapIterator GetEnumerator() => this;

    public bool MoveNext()
    {
        if (++_x < _rowEnd)
            return true;
        var reach = Math.Min(++_row, 2 * _half - 1 - _row);
        (_x, _rowEnd) = (_half - reach, _half + reach);
        return reach > 0;
    }
}
