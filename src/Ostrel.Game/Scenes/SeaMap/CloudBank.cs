namespace Ostrel.Game.Scenes;

/// <summary>All clouds that stay, as cells of the size that their pictures have: which of them nobody can look through.</summary>
internal sealed class CloudBank
{
    private const double Size = CloudPicture.CellSize;

    private readonly double _left, _top;
    private readonly int _columns, _rows;

    private readonly bool[] _solid;

    /// <summary>The order of the highest cloud that hides all below it, or -1.</summary>
    private readonly int[] _highest;

    public CloudBank(IReadOnlyList<FogView> clouds)
    {
        (_left, _top) = (clouds.Min(static cloud => cloud.Left), clouds.Min(static cloud => cloud.Top));
        (_columns, _rows) = ((int)((clouds.Max(static cloud => cloud.Right) - _left) / Size), (int)((clouds.Max(static cloud => cloud.Bottom) - _top) / Size));
        (_solid, _highest) = (new bool[_columns * _rows], new int[_columns * _rows]);
        Array.Fill(_highest, -1);
        foreach (var cloud in clouds)
        {
            var first = CellAt(cloud.Left, cloud.Top);
            for (var row = 0; row < CloudPicture.Rows; row++)
            {
                for (var column = 0; column < CloudPicture.Columns; column++)
                {
                    if (!cloud.IsSolid(column, row))
                        continue;
                    var cell = first + row * _columns + column;
                    _solid[cell] = true;
                    if (!cloud.IsFading)
                        _highest[cell] = Math.Max(_highest[cell], cloud.Model.OrderId);
                }
            }
        }
    }

    /// <summary>Beyond the outermost clouds nobody looks, so no rim is needed there.</summary>
    public bool IsSolidAt(double isoX, double isoY) =>
        isoX < _left || isoY < _top || isoX >= _left + _columns * Size || isoY >= _top + _rows * Size || _solid[CellAt(isoX, isoY)];

    /// <summary>Whether a cloud hides what this one has there.</summary>
    public bool Hides(FogView cloud, double isoX, double isoY) => _highest[CellAt(isoX, isoY)] > cloud.Model.OrderId;

    private int CellAt(double isoX, double isoY) => (int)((isoY - _top) / Size) * _columns + (int)((isoX - _left) / Size);
}
