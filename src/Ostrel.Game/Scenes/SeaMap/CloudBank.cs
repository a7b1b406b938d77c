namespace Ostrel.Game.Scenes;

/// <summary>All clouds that stay, as cells of the size that their pictures have: which of them nobody can look through.</summary>
internal sealed class CloudBank
{
    private const double Size = CloudPicture.CellSize;

    private readonly double _left, _top;
    private readonly int _columns, _rows;

    /// <summary>The order of the highest cloud that is solid there, or -1.</summary>
    private readonly int[] _solid;

    public CloudBank(IReadOnlyList<FogView> clouds)
    {
        (_left, _top) = (clouds.Min(static cloud => cloud.Left), clouds.Min(static cloud => cloud.Top));
        (_columns, _rows) = ((int)((clouds.Max(static cloud => cloud.Right) - _left) / Size), (int)((clouds.Max(static cloud => cloud.Bottom) - _top) / Size));
        _solid = new int[_columns * _rows];
        Array.Fill(_solid, -1);
        foreach (var cloud in clouds)
        {
            var first = CellAt(cloud.Left, cloud.Top);
            for (var row = 0; row < CloudPicture.Rows; row++)
            {
                for (var column = 0; column < CloudPicture.Columns; column++)
                {
                    if (cloud.IsSolid(column, row))
                        _solid[first + row * _columns + column] = Math.Max(_solid[first + row * _columns + column], cloud.Model.OrderId);
                }
            }
        }
    }

    /// <summary>Beyond the outermost clouds nobody looks, so no rim is needed there.</summary>
    public bool IsSolidAt(double isoX, double isoY) =>
        isoX < _left || isoY < _top || isoX >= _left + _columns * Size || isoY >= _top + _rows * Size || _solid[CellAt(isoX, isoY)] >= 0;

    /// <summary>Whether a cloud hides what this one has there.</summary>
    public bool Hides(FogView cloud, double isoX, double isoY) => _solid[CellAt(isoX, isoY)] > cloud.Model.OrderId;

    private int CellAt(double isoX, double isoY) => (int)((isoY - _top) / Size) * _columns + (int)((isoX - _left) / Size);
}
