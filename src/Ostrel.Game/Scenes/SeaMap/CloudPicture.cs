namespace Ostrel.Game.Scenes;

/// <summary>
/// A picture of a cloud under a grid so fine that it can be thinned without corners. Cells of neighbours lie on each
/// other, because clouds stand a multiple of a cell apart.
/// </summary>
internal sealed class CloudPicture
{
    public const int CellSize = 32, Columns = 26, Rows = 16, Cells = Columns * Rows, Corners = (Columns + 1) * (Rows + 1);

    /// <summary>Places in a cell, each way, where the soft picture is looked at.</summary>
    private const int Samples = 5;

    private const int SolidAlpha = 254;

    private static readonly int[] CellCorners = [.. Enumerable.Range(0, Cells).Select(static cell => cell + cell / Columns)
        .SelectMany(static first => new[] { first, first + 1, first + Columns + 1, first + Columns + 2 })];

    private readonly bool[] _solid = new bool[Cells];

    public CloudPicture(GTexture texture)
    {
        Texture = texture;
        for (var cell = 0; cell < Cells; cell++)
        {
            var (row, column) = Math.DivRem(cell, Columns);
            var (lowest, highest) = AlphasIn(column, row);
            _solid[cell] = lowest >= SolidAlpha;
            if (highest > 0)
            {
                foreach (var corner in CornersOf(cell))
                    Densities[corner] = 1;
            }
        }
    }

    public GTexture Texture { get; }

    /// <summary>At the corners of the grid: 1, and 0 where nothing is.</summary>
    public float[] Densities { get; } = new float[Corners];

    public static ReadOnlySpan<int> CornersOf(int cell) => CellCorners.AsSpan(4 * cell, 4);

    /// <summary>Whether nothing can be seen through this cell.</summary>
    public bool IsSolid(int cell) => _solid[cell];

    private (int Lowest, int Highest) AlphasIn(int column, int row)
    {
        var (lowest, highest) = (255, 0);
        for (var sample = 0; sample < Samples * Samples; sample++)
        {
            var (down, right) = Math.DivRem(sample, Samples);
            var alpha = Texture.GetAlphaAtUV((column + right / (Samples - 1.0)) / Columns, (row + down / (Samples - 1.0)) / Rows);
            (lowest, highest) = (Math.Min(lowest, alpha), Math.Max(highest, alpha));
        }
        return (lowest, highest);
    }
}
